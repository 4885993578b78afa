#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Text;
class UI_FirstPurchaseListItem;

// What the first purchase brings on each day of a week, and the button that fetches all that is
// due.
class Popup_Event_FirstPurchase : public PopupOf<Popup_Event_FirstPurchase> {
 public:
  std::vector<Ref<UI_FirstPurchaseListItem>> items;
  // How it begins, or when there is more.
  Ref<Text> info;
  Ref<ButtonSet> button;
  FIELDS_OF(BasePopup, items, info, button)
  METHODS_OF(BasePopup, OnClick)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void SetInfo();
  void OnClick() { Raise(PopupEventType::FirstPurchaseReward); }
};
