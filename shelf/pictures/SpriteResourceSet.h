#pragma once

#include <string>
#include <vector>

#include "shelf/pictures/AtlasReferenceSO.h"

// Sprites by name out of several atlases.
class SpriteResourceSet : public DataAsset {
 public:
  std::string bundleName;
  SpritePtr defaultSprite = nullptr;
  std::vector<Ref<AtlasReferenceSO>> atlases;
  FIELDS(bundleName, defaultSprite, atlases)

  // None for a sprite that no atlas holds.
  SpritePtr GetSprite(const std::string& spriteName) const;
};
