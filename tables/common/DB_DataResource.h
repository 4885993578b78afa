#pragma once

#include "engine/draw/Sprite.h"
#include "tables/layer/Table.h"

// Found when somebody asks for it: there are hundreds, and a player sees a few at a time.
template <>
struct TableField<SpritePtr> {
  using Stored = std::string;
  using Read = SpritePtr;
  static Read Get(const Stored& name) { return Sprites::Get(name); }
};

// Sprites by the names that other tables use for them.
class DB_DataResource : public Row<DB_DataResource> {
  TABLE(DataResource)
  FIELD(SpritePtr, sprite)
};
