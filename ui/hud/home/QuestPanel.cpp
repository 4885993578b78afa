#include "ui/hud/home/QuestPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoLong.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/QuestPanelConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/LaterGoal.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "liveops/quests/QuestWay.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/quests/DB_QuestMain.h"
#include "ui/kit/events/NavigationEvent.h"

COMPONENT(QuestPanel)

using Tandrel::NumberDisplay;
using Tandrel::QuestSystemSO;

namespace {

// Orders beyond it are no quests any more.
constexpr int lastOrder = 9990;

// Once the last reward has landed.
Task<> EndRoad() {
  co_await WaitUntil([] { return !QuestSystemSO::Instance()->IsRewardFlying(); });
  if (!SceneLoader::IsBattle() && !PopupConnector::IsOpen()) Answers<MainQuestsDone>::Ask({});
}

// Claims the quest, or leads to where it is done.
void MainQuestSelect(const NavigationEvent& event) {
  const auto quests = QuestSystemSO::Instance();
  const auto data = std::dynamic_pointer_cast<MainQuestSelectData>(event.data);
  const Ref<SceneObject> from = data && data->position ? &data->position->Owner() : nullptr;
  const bool isClaimed = quests->OnClickPanel(from);
  if (quests->mainQuestOrder > lastOrder) return EndRoad().Forget();
  if (isClaimed) return;
  const ShortcutType goal = QuestWay::Of(*QuestModel::GetMain(quests->mainQuestInfo->name)).place;
  // Whoever fights is where fights are won.
  if (SceneLoader::IsBattle() && (goal == ShortcutType::StageGate || goal == ShortcutType::Field))
    return ToastMessageConnector::Tell("toast_quest_in_stages");
  ShortcutModel::Move(goal);
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::MainQuestSelect, MainQuestSelect)

void QuestPanel::OnCreate() { QuestPanelConnector::controller = this; }

void QuestPanel::OnStart() { QuestModel::SubscribeMain({this, &QuestPanel::OnQuestChanged}); }

BaseNavigationPanel& QuestPanel::_Refresh() {
  const auto quests = QuestSystemSO::Instance();
  if (quests->mainQuestOrder > lastOrder) {
    if (isBattlePanel) return _Hide();
    ShowLaterGoals();
    return *this;
  }
  const auto quest = QuestModel::GetMain(quests->mainQuest()->identifier);
  if (!quest) return *this;
  title->SetText("<color=#D8D8D8>" +
                 Tandrel::StringUtil::GetString("quest_main_quest_order", quest->order()) +
                 "</color> <color=#FFFFFF>" + quests->GetQuestTitle() + "</color>");
  ShowReward();
  const bool isDone = quests->IsCompleteMainQuest();
  if (baseAni) {
    baseAni->SetBool("show", isDone);
    if (shownOrder && shownOrder != quest->order()) baseAni->SetTrigger("next");
  }
  shownOrder = quest->order();
  Alarm->SetActive(isDone);
  return *this;
}

void QuestPanel::ShowReward() {
  const auto quest = QuestModel::GetMain(QuestSystemSO::Instance()->mainQuest()->identifier);
  const auto& reward = quest->reward();
  if (reward.begin() == reward.end()) return;
  const auto [item, count] = ItemGrant::Unpack(reward.begin()->first, reward.begin()->second);
  const SpritePtr icon = SpriteResourceModel::GetSprite(InventoryModel::GetIcon(item));
  const std::string amount = NumberDisplay::Divided(count);
  if (imgIcon) imgIcon->SetSprite(icon);
  rewardAmount->SetText(isBattlePanel && icon ? "<sprite name=\"" + icon->Name() + "\">" + amount
                                              : amount);
}

void QuestPanel::ShowLaterGoals() {
  title->SetKey("quest_after_last");
  if (imgIcon) imgIcon->Owner().SetActive(false);
  rewardAmount->SetText("");
  if (baseAni) baseAni->SetBool("show", false);
  Alarm->SetActive(false);
}

BaseNavigationPanel& QuestPanel::_Hide() {
  Owner().SetActive(false);
  return *this;
}

void QuestPanel::OnClick() {
  SoundManager::Instance().PlaySfx("Sfx_Fast_Reward");
  auto data = std::make_shared<MainQuestSelectData>();
  data->position = rewardAmount->Owner().Find<Box>();
  Raise(NavigationEventType::MainQuestSelect, data);
}
