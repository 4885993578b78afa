#include "ui/screens/battle/Popup_Pause.h"

#include <utility>

#include "battle/stages/BaseBattle.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "ui/kit/events/NavigationEvent.h"

COMPONENT(Popup_Pause)

namespace {

// Stops the battle and asks the player whether to go on, begin anew or give up.
bool BattleMenu(const NavigationEvent&) {
  const auto battle = Tandrel::GameManager::Instance().nowBattle.As<BaseBattle>();
  if (!battle || !battle->isGameOn || battle->isPlayTuto) return true;
  const auto popup = PopupConnector::Show<Popup_Pause>();
  if (!popup) return false;
  battle->isGameOn = false;
  // The popup's own: time goes on as soon as it is gone, in whatever way.
  Time::SetFactor(*popup, 0);
  PopupConnector::SetCurrency(false);
  popup->Set(battle->stageInfo->localizedName)
      .SetEvent({battle.Get(), [popup](BaseBattle& paused, const auto&, PopupEventType choice) {
                   if (popup) Time::SetFactor(*popup, 1);
                   if (choice == PopupEventType::Close) paused.isGameOn = true;
                   if (choice == PopupEventType::BattleEnd) paused.QuitBattle();
                   if (choice == PopupEventType::Restart) paused.Restart();
                 }});
  return true;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::BattleMenu, BattleMenu)

BasePopup& Popup_Pause::_Show() {
  isPlay = false;
  onEvent = nullptr;
  return BasePopup::_Show();
}

Popup_Pause& Popup_Pause::Set(const std::string& title) {
  frame->SetTitle(title);
  return *this;
}

BasePopup& Popup_Pause::_Hide() {
  Choose(PopupEventType::Close);
  return *this;
}

void Popup_Pause::Choose(PopupEventType choice) {
  if (std::exchange(isPlay, true)) return;
  BasePopup::_Hide();
  Raise(choice);
}
