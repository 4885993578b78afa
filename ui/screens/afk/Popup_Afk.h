#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class Skeleton;
class Text;
namespace Tandrel {
class ItemBox;
}

// What the hero has earned while the player was away, and the button that brings it home.
class Popup_Afk : public PopupOf<Popup_Afk> {
 public:
  Ref<Skeleton> character;
  // How long he has gathered, and how full his bag is.
  Ref<Text> textTime;
  Ref<Image> gauge;
  // The bag is full: nothing more goes in.
  Ref<SceneObject> aktAlarm;
  Ref<Text> textGold;
  std::vector<Ref<Tandrel::ItemBox>> items;
  Ref<ButtonSet> claim;
  // In place of items, while there are none.
  Ref<SceneObject> nothing;
  FIELDS_OF(BasePopup, character, textTime, gauge, aktAlarm, textGold, items, claim, nothing)
  METHODS_OF(BasePopup, OnConfirm)

  BasePopup& _Show() override;

 private:
  void SetTime();
  void SetInfo();
  void OnConfirm();
};
