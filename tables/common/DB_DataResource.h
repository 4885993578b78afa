#pragma once

#include "engine/draw/Sprite.h"
#include "tables/layer/Table.h"

// Sprites by the names that other tables use for them.
class DB_DataResource : public Row<DB_DataResource> {
  TABLE(DataResource)
  FIELD(SpritePtr, sprite)
};
