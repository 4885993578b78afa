#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;

// The world boss in a popup of its own, which nothing opens yet. Its opener hears Confirm, or Close
// for the ranking and for none of it.
class Popup_Dungeon_WorldBoss : public PopupOf<Popup_Dungeon_WorldBoss> {
 public:
  Ref<Text> remainTime;
  Ref<Text> highestDamage;
  FIELDS_OF(BasePopup, remainTime, highestDamage)
  METHODS_OF(BasePopup, OnClickConfirm, OnClickRanking)

  BasePopup& _Show() override;
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void OnClickConfirm() { RaiseAndHide(PopupEventType::Confirm); }
  void OnClickRanking() { RaiseAndHide(PopupEventType::Close); }
};
