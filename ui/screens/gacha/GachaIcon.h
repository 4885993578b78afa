#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"

class Animator;
class DB_SpiritStone;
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
  // In the corner of gear: which kind it is.
  Ref<SceneObject> info;
  Ref<Image> imgInfo;
  // Of weapons, armour, necklaces and rings.
  std::vector<SpritePtr> infoSprites;
  FIELDS(box, anim, flash, rays, info, imgInfo, infoSprites)

  GachaIcon& SetActive(bool isOn);
  // A stone that steps out by itself, as its grade deserves; whoever waits for that asks for
  // SetComplete after this.
  GachaIcon& Set(const DB_SpiritStone& stone);
  GachaIcon& SetComplete(Callback<void()> value);
  GachaIcon& SetItem(const std::string& identifier, bool isNew, bool isLucky = false);
  GachaIcon& SetCount(const std::string& count);
  GachaIcon& SetClick(Callback<void()> value);
  // Seconds for which nothing else should steal its show; 0 for most.
  double ShowTime() const;

 protected:
  void OnDisable() override { sequence.Kill(); }

 private:
  void StepOut(const std::string& item, bool isNew, const char* how);
  void ShowKind(const std::string& item);
  void OnStone() { onComplete(); }
  // Of the way it steps out.
  double Length() const;

  std::string trigger;
  Callback<void()> onComplete;
  // Until a stone has stepped out.
  Tween sequence;
};
