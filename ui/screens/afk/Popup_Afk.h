#pragma once

#include <vector>

#include "progression/offline/AfkModel.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class Popup_AfkBonus;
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
  // More of it for an ad, while there are ads: a few times a day, with a pause between.
  Ref<ButtonSet> btnAd;
  Ref<Text> textAd;
  Ref<SceneObject> adAlarm;
  Ref<Popup_AfkBonus> bonusPopup;
  FIELDS_OF(BasePopup, character, textTime, gauge, aktAlarm, textGold, items, claim, nothing, btnAd,
            textAd, adAlarm, bonusPopup)
  METHODS_OF(BasePopup, OnConfirm, OnClickBonus, OnClickCurrencyInfo)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void SetTime();
  void SetButton();
  void SetInfo();
  void OnConfirm();
  void OnClickBonus();
  void OnClickCurrencyInfo();
  void ShowPaid(const AfkModel::Earnings& earned);
};
