#pragma once

#include "ui/kit/popup/BasePopup.h"

// The pause menu of a battle. It is gone when its opener hears Close (go on), Restart or BattleEnd
// (give up); the first tap counts.
class Popup_Pause : public PopupOf<Popup_Pause> {
 public:
  METHODS_OF(BasePopup, OnClickRestart, OnClickQuit)

  // The stage's title.
  Popup_Pause& Set(const std::string& title);

  BasePopup& _Show() override;
  BasePopup& _Set(const std::string& title) override { return Set(title); }
  BasePopup& _Hide() override;

 private:
  void Choose(PopupEventType choice);
  void OnClickRestart() { Choose(PopupEventType::Restart); }
  void OnClickQuit() { Choose(PopupEventType::BattleEnd); }

  bool isPlay = false;
};
