#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Animator;
class Image;
namespace Tandrel {
class ItemBox;
}

// How something that a draw or a box gave steps out: the rarer, the grander. The movement tells how
// lucky the player was, the colour is that of the item's grade.
class GachaIcon : public Component {
 public:
  Ref<Tandrel::ItemBox> box;
  // Has the triggers "normal", "Rare", "Epic", "Legend", "Mystic" and "Relic".
  Ref<Animator> anim;
  Ref<Image> flash;
  Ref<Image> rays;
  FIELDS(box, anim, flash, rays)

  GachaIcon& SetActive(bool isOn);
  GachaIcon& SetItem(const std::string& identifier, bool isNew, bool isLucky = false);
  GachaIcon& SetCount(const std::string& count);
  GachaIcon& SetClick(Callback<void()> value);
  // Seconds for which nothing else should steal its show; 0 for most.
  double ShowTime() const;

 private:
  std::string trigger;
};
