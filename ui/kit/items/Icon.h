#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "tables/common/InventoryType.h"

class Image;
class Text;

// The picture of an item, a currency or a reward, as every screen shows it. Sprites go by the names
// that tables use for them; an empty one hides what it is for.
//
//   icon->SetIcon(InventoryModel::GetIcon("Ruby")).SetCount("x3");
class Icon : public Component {
 public:
  Maybe<Image> background;
  Ref<Image> icon;
  Maybe<Image> frame;
  Maybe<Text> count;
  Maybe<SceneObject> deco;
  // By their number, which is a grade less one.
  std::vector<SpritePtr> backgroudSprs;
  InventoryType type = InventoryType::NONE;
  FIELDS(background, icon, frame, count, deco, backgroudSprs, type)

  Icon& Set() { return *this; }
  Icon& SetIcon(const std::string& identifier);
  Icon& SetIcon(SpritePtr sprite);
  // Another picture element takes the old one's place.
  Icon& SetIcon(Ref<Image> image);
  Icon& SetIconColor(Color color);
  // Without colour: something that the player does not have.
  Icon& SetIconGray(const std::string& identifier);
  Icon& SetIconGray(SpritePtr sprite);
  Icon& SetBackground(int num);
  Icon& SetBackground(const std::string& identifier);
  Icon& SetBackground(InventoryType) { return *this; }
  Icon& SetCount(const std::string& text);
  Icon& SetCountColor(Color color);
  Icon& SetFrame(InventoryType) { return *this; }
  Icon& SetDeco(bool isOn);
};
