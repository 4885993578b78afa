#pragma once

#include <string_view>

#include "engine/draw/Sprite.h"

// Sprites by the names that tables use.
class SpriteResourceModel {
 public:
  // None for a name that no row has.
  static SpritePtr GetSprite(std::string_view identifier);
};
