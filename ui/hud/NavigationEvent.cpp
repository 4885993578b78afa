#include "ui/hud/NavigationEvent.h"

#include <map>
#include <utility>

#include "battle/stages/NormalStage.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/root/GameManager.h"
#include "services/quests/QuestSystemSO.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/screens/battle/Popup_AttributeInfo.h"
#include "ui/screens/battle/Popup_Pause.h"

using Tandrel::GameManager;
using Tandrel::QuestSystemSO;

namespace {

Ref<BaseBattle> Battle() { return GameManager::Instance().nowBattle.As<BaseBattle>(); }

}  // namespace

NavigationEvent::NavigationEvent(const Data& data, NavigationEventType type,
                                 const Callback<void()>& onChange) {
  using Handler =
      void (NavigationEvent::*)(const Data&, NavigationEventType, const Callback<void()>&);
  static const std::map<NavigationEventType, Handler> handlers = {
      {NavigationEventType::BattleMenu, &NavigationEvent::BattleMenu},
      {NavigationEventType::AttributeInfo, &NavigationEvent::AttributeInfo},
  };
  const auto handler = handlers.find(type);
  if (handler == handlers.end())
    NotBuiltYet("the HUD's " + EnumName(type));
  else
    (this->*handler->second)(data, type, onChange);
}

void NavigationEvent::BattleMenu(const Data&, NavigationEventType, const Callback<void()>&) {
  const auto battle = Battle();
  if (!battle || !battle->isGameOn || battle->isPlayTuto) return;
  const auto popup = PopupConnector::Show<Popup_Pause>();
  if (!popup) return;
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
}

void NavigationEvent::AttributeInfo(const Data&, NavigationEventType, const Callback<void()>&) {
  const auto battle = Battle();
  if (!battle) return;
  const auto popup = PopupConnector::Show<Popup_AttributeInfo>();
  if (!popup) return;
  const bool wasOn = std::exchange(battle->isGameOn, false);
  const bool isLesson = Popup_AttributeInfo::IsLesson();
  if (!isLesson) Time::SetFactor(*popup, 0);
  PopupConnector::SetCurrency(false);
  if (isLesson)
    popup->_SetStateChange({battle.Get(), [](BaseBattle& stopped, PopupStateType state) {
                              if (state != PopupStateType::Hide) return;
                              if (QuestSystemSO::Instance()->AddDialogue("Indicator262"))
                                dynamic_cast<NormalStage&>(stopped).TutoNext();
                            }});
  else if (wasOn)
    // With its time, not when the popup has faded. One that begins meanwhile is not stopped again.
    popup->SetEvent({battle.Get(), [](BaseBattle& stopped, const auto&, PopupEventType) {
                       stopped.isGameOn = true;
                     }});
}
