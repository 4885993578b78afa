#include "ui/hud/home/DailyQuestPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "framework/time/ScheduleSystem.h"
#include "liveops/quests/QuestModel.h"

COMPONENT(DailyQuestPanel)

void DailyQuestPanel::OnStart() {
  Listen();
  Orvik::ScheduleSystem::Instance().AddScheduleForDay({this, &DailyQuestPanel::Listen});
}

void DailyQuestPanel::Listen() {
  QuestModel::AllReceiveUnSubscribe({this, &DailyQuestPanel::Subscribe});
  QuestModel::AllReceiveSubscribe({this, &DailyQuestPanel::Subscribe});
}

BaseNavigationPanel& DailyQuestPanel::_Refresh() {
  look->SetActive(QuestModel::CheckDailyQuestGetAvailableReward());
  return *this;
}
