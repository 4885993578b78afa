#pragma once

#include <any>
#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "shelf/lists/UI_GridScrollView.h"
#include "ui/kit/lists/ScrollData.h"

class Image;
class Text;
namespace Tandrel {
class ItemBox;
}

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

// A piece of gear in pictures that its owner picks, with its level.
class UI_InventorySet : public Component {
 public:
  Ref<Text> textForLevel;
  Ref<Image> imgFrame;
  Ref<Image> imgBackground;
  Ref<Image> imgIcon;
  FIELDS(textForLevel, imgFrame, imgBackground, imgIcon)

  virtual void Set(const InventorySetData& data);
  const std::string& Identifier() const { return identifier; }

 private:
  std::string identifier;
};

// The same with its copies.
class UI_InventoryCountSet : public UI_InventorySet {
 public:
  Ref<Text> textForCount;
  Ref<Image> imgGauge;
  FIELDS_OF(UI_InventorySet, textForCount, imgGauge)

  void Set(const InventorySetData& data) override;
};

// An item in a list, without anything that the player has of it.
class UI_InventoryBox : public RowOf<ScrollData> {
 public:
  Ref<Tandrel::ItemBox> box;
  FIELDS(box)

 private:
  void Show() override;
};
