#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Enum.h"
#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

ENUM(ButtonType, NONE = 0, Gray = 1, Yellow = 2, Green = 3, Blue = 4)

// How a button of one colour looks.
struct ButtonResourceSet {
  ButtonType type = ButtonType::NONE;
  SpritePtr sprite = nullptr;
  Color textColor;
  Color outlineMaterial;
  FIELDS(type, sprite, textColor, outlineMaterial)
};

class ButtonResourceSetSO : public DataAsset {
 public:
  std::vector<ButtonResourceSet> currencySpriteNameSets;
  FIELDS(currencySpriteNameSets)

  // The first where there is none of that colour.
  const ButtonResourceSet& GetSprite(ButtonType type) const;
};
