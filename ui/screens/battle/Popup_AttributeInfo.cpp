#include "ui/screens/battle/Popup_AttributeInfo.h"

#include "battle/stages/NormalStage.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "game/root/GameManager.h"
#include "services/quests/QuestSystemSO.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(Popup_AttributeInfo)

bool Popup_AttributeInfo::IsLesson() {
  const auto battle = Tandrel::GameManager::Instance().nowBattle.As<NormalStage>();
  return battle && battle->isPlayTuto && battle->stageInfo->stageName == "Chapter2Stage1" &&
         !Tandrel::QuestSystemSO::Instance()->CheckDailogue("Indicator262");
}

BasePopup& Popup_AttributeInfo::_Show() {
  onEvent = nullptr;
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
