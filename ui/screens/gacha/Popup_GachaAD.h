#pragma once

#include "tables/gacha/GachaType.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Text;

// Offers a draw for a watched ad.
class Popup_GachaAD : public PopupOf<Popup_GachaAD> {
 public:
  Ref<ButtonSet> buttonSet;
  Ref<Text> draws;
  // Those that are left today.
  Ref<Text> ads;
  // Each ad makes the next ones give more.
  Ref<Text> textDesc;
  // Leads to where ads can be removed, until they are.
  Ref<SceneObject> advertisement;
  FIELDS_OF(BasePopup, buttonSet, draws, ads, textDesc, advertisement)
  METHODS_OF(BasePopup, OnClickConfirm, OnClickAdvertisement)

  Popup_GachaAD& SetType(GachaType value) { return type = value, Refresh(); }
  BasePopup& _Refresh() override;
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void OnClickConfirm() { RaiseAndHide(PopupEventType::Confirm); }
  void OnClickAdvertisement() { RaiseAndHide(PopupEventType::FocusSpecialShop); }

  GachaType type = GachaType::None;
};
