#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Animator;
class Image;
class Text;

// The picture of a treasure, in the colours of its category; or of a category of which the player
// wears none.
class TreasureIcon : public Component {
 public:
  // Has the trigger "show".
  Ref<Animator> anim;
  Ref<Image> slot;
  Ref<Image> icon;
  Ref<Text> level;
  Ref<Image> lockIcon;
  Ref<Image> empty;
  Ref<SceneObject> newIcon;
  Ref<SceneObject> equipIcon;
  Ref<SceneObject> select;
  // By category.
  std::vector<SpritePtr> slotSprs;
  std::vector<SpritePtr> lockSprs;
  std::vector<SpritePtr> emptySprs;
  FIELDS(anim, slot, icon, level, lockIcon, empty, newIcon, equipIcon, select, slotSprs, lockSprs,
         emptySprs)
  METHODS(OnClick)

  Callback<void()> onEvent;

  // Grey when he does not have it.
  TreasureIcon& Show(const std::string& treasure);
  // 1 to 6. Locked until he has one of them.
  TreasureIcon& ShowCategory(int group, bool isLocked);
  TreasureIcon& SetNew(bool isOn);
  TreasureIcon& SetSelect(bool isOn);
  void Play();

 private:
  void ShowFrame(int group, bool isGrey);
  void OnClick() { onEvent(); }
};
