#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"

class Skeleton;

// A battle is lost: try again, or go home and grow stronger. Only its own buttons close it.
//
// The opener hears Restart, Close (home), MoveColleague or MoveShop.
class Popup_DungeonFailed : public PopupOf<Popup_DungeonFailed> {
 public:
  // The hero as he is dressed.
  Ref<Skeleton> character;
  FIELDS_OF(BasePopup, character)
  METHODS_OF(BasePopup, OnClickRetry, OnClickShop, OnClickColleague)

  BasePopup& _Show() override;
  BasePopup& _Hide() override { return *this; }

  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }
  // The places where he grows stronger: 0 draws gear, 1 is home itself, 2 calls allies.
  void OnClick(int num);

 private:
  void OnClickRetry() { RaiseAndHide(PopupEventType::Restart); }
  void OnClickShop() { OnClick(0); }
  void OnClickColleague() { OnClick(2); }
};
