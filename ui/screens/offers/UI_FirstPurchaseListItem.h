#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

class Image;
class Text;
namespace Tandrel {
class ItemBox;
}

// What one of the days after the first purchase brings.
class UI_FirstPurchaseListItem : public Component {
 public:
  // The day, by its row's name.
  std::string identifer;
  Ref<Image> box;
  Ref<Text> title;
  Ref<Image> deco;
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  // Over what has been fetched.
  Maybe<SceneObject> off;
  Ref<SceneObject> complete;
  // It can be fetched now.
  Ref<SceneObject> due;
  // Of a day to come, and of one that has been fetched.
  std::vector<SpritePtr> boxSprites;
  std::vector<Color> decoColors;
  FIELDS(identifer, box, title, deco, boxes, off, complete, due, boxSprites, decoColors)

  UI_FirstPurchaseListItem& Set();
};
