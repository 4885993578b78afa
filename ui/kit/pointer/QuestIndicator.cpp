#include "ui/kit/pointer/QuestIndicator.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"
#include "game/counters/QuestInfo.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "liveops/quests/QuestWay.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "tables/quests/DB_QuestMain.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(QuestIndicator)

namespace {

// Where the main quest leads first; None where it leads nowhere.
IndicatorType Target() {
  const auto current = QuestModel::GetMainInfo();
  // A reward is fetched first, and the last quest stays the current one after that.
  if (current && current->state > Orvik::QuestState::inProgress) return IndicatorType::None;
  const auto quest = current ? QuestModel::GetMain(current->name) : nullptr;
  const auto arrow = quest ? QuestModel::GetIndicator(QuestWay::Of(*quest).arrows, 1) : nullptr;
  return arrow ? arrow->indicatorTarget() : IndicatorType::None;
}

}  // namespace

void QuestIndicator::OnCreate() { indicator->SetActive(false); }

void QuestIndicator::Register() {
  // In a scene that begins with the game the quests come between enabling and start.
  if (!Tandrel::QuestSystemSO::Instance()) return;
  QuestModel::UnSubscribeMain({this, &QuestIndicator::Subscribe});
  QuestModel::SubscribeMain({this, &QuestIndicator::Subscribe});
  SetUI();
}

void QuestIndicator::OnDisable() {
  if (Scenes::IsQuitting() || !Tandrel::QuestSystemSO::Instance()) return;
  QuestModel::UnSubscribeMain({this, &QuestIndicator::Subscribe});
  indicator->SetActive(false);
}

void QuestIndicator::SetUI() {
  if (type != IndicatorType::None && Target() == type) {
    indicator->SetActive(true);
  } else if (indicator->IsActive()) {
    anim->PlayTrigger("hide",
                      {this, [](QuestIndicator& self) { self.indicator->SetActive(false); }});
  }
}
