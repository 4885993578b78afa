#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Fields.h"
#include "engine/draw/Sprite.h"

// A set of sprites that belong together.
class AtlasReferenceSO : public DataAsset {
 public:
  // Names of sprites; "icon_stat_*" stands for all that begin so.
  std::vector<std::string> atlas;
  FIELDS(atlas)

  // None for a sprite that is not in the set.
  SpritePtr GetSprite(const std::string& path) const;
};
