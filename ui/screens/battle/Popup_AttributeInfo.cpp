#include "ui/screens/battle/Popup_AttributeInfo.h"

#include "battle/stages/NormalStage.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/BattleLesson.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(Popup_AttributeInfo)

namespace {

// Stops the battle for a look at which element beats which.
bool AttributeInfo(const NavigationEvent&) {
  const auto battle = Tandrel::GameManager::Instance().nowBattle.As<BaseBattle>();
  const auto popup = battle ? PopupConnector::Show<Popup_AttributeInfo>() : nullptr;
  if (!popup) return false;
  const bool wasOn = std::exchange(battle->isGameOn, false);
  const bool isLesson = Popup_AttributeInfo::IsLesson();
  if (!isLesson) Time::SetFactor(*popup, 0);
  PopupConnector::SetCurrency(false);
  if (isLesson)
    popup->WhenHidden(
        {battle.Get(), [](BaseBattle& stopped) {
           if (Tandrel::QuestSystemSO::Instance()->AddDialogue(BattleLesson::elementsSeen))
             dynamic_cast<NormalStage&>(stopped).TutoNext();
         }});
  else if (wasOn)
    // With its time, not when the popup has faded. One that begins meanwhile is not stopped again.
    popup->SetEvent({battle.Get(), [](BaseBattle& stopped, const auto&, PopupEventType) {
                       stopped.isGameOn = true;
                     }});
  return true;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::AttributeInfo, AttributeInfo)

bool Popup_AttributeInfo::IsLesson() {
  const auto battle = Tandrel::GameManager::Instance().nowBattle.As<NormalStage>();
  return battle && battle->isPlayTuto && battle->stageInfo->stageName == "Chapter2Stage1" &&
         !Tandrel::QuestSystemSO::Instance()->CheckDailogue(BattleLesson::elementsSeen);
}

BasePopup& Popup_AttributeInfo::_Show() {
  Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_AttributeInfo::_Refresh() {
  indicator->SetActive(IsLesson());
  return *this;
}

BasePopup& Popup_AttributeInfo::_Hide() {
  if (anim->IsPlay()) return *this;
  Time::SetFactor(*this, 1);
  Raise(PopupEventType::Close);
  anim->PlayTrigger("hide", {this, [](Popup_AttributeInfo& self) { self.BasePopup::_Hide(); }});
  return *this;
}
