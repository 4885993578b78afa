#pragma once

#include <any>
#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "ui/kit/lists/UI_GridScrollView.h"

class Image;
class Text;

// The level of a piece of gear, and how many of the copies for the next one there are.
class UI_EquipmentItem : public Component, public IGridItem {
 public:
  Ref<Text> textForLevel;
  Ref<Text> textForCount;
  Ref<Image> imgGauge;
  FIELDS(textForLevel, textForCount, imgGauge)

  // An item's name.
  void SetData(const std::any& data) override;
  void UpdateText(const std::string& item);
};

struct InventorySetData {
  std::string identifier;
  SpritePtr frameSprite;
  SpritePtr backgroundSprite;
  SpritePtr iconSprite;
};

// The same with its picture.
class UI_InventoryCountSet : public UI_EquipmentItem {
 public:
  Ref<Image> imgFrame;
  Ref<Image> imgBackground;
  Ref<Image> imgIcon;
  FIELDS_OF(UI_EquipmentItem, imgFrame, imgBackground, imgIcon)

  void Set(const InventorySetData& data);
};
