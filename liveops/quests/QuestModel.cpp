#include "liveops/quests/QuestModel.h"

#include <algorithm>

#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/DB_QuestDaily.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "tables/quests/DB_QuestMain.h"

using Orvik::QuestState;

namespace {

Tandrel::QuestSystemSO& Quests() { return *Tandrel::QuestSystemSO::Instance(); }

bool NeedsAd(const QuestInfo& quest) { return QuestModel::GetDaily(quest.name)->adReward(); }

}  // namespace

// --- What quests there are ---

RowPtr<DB_QuestMain> QuestModel::GetMain(std::string_view identifier) {
  return DB_QuestMain::GetEntity(identifier);
}
RowPtr<DB_QuestMain> QuestModel::GetMain(int index) { return DB_QuestMain::GetEntity(index); }
RowPtr<DB_QuestDaily> QuestModel::GetDaily(std::string_view identifier) {
  return DB_QuestDaily::GetEntity(identifier);
}
RowPtr<DB_QuestDaily> QuestModel::GetDaily(int index) { return DB_QuestDaily::GetEntity(index); }
std::vector<RowPtr<DB_QuestDaily>> QuestModel::GetDailyList() {
  return DB_QuestDaily::FindEntities(
      [](const auto& row) { return row.questType() == Orvik::QuestType::daily; });
}
RowPtr<DB_QuestIndicator> QuestModel::GetIndicator(std::string_view gruop, int step) {
  return DB_QuestIndicator::FindEntity(
      [=](const auto& row) { return row.indicatorGroup() == gruop && row.step() == step; });
}

// --- How far the player is ---

RecordPtr<QuestInfo> QuestModel::GetMainInfo() { return Quests().mainQuestInfo; }
int64_t QuestModel::GetMainQuestLevel() { return Quests().mainQuestOrder; }

RecordPtr<QuestInfo> QuestModel::GetDailyInfo(std::string_view identifier) {
  for (const auto& quest : GetDailyInfoList())
    if (quest->name == identifier) return quest;
  return nullptr;
}
const RecordList<QuestInfo>& QuestModel::GetDailyInfoList() { return Quests().dailyQuests; }

bool QuestModel::CheckDailyQuestGetAvailableReward() {
  return std::ranges::any_of(GetDailyInfoList(), [](const auto& quest) {
    return quest->state == QuestState::completed && !NeedsAd(*quest);
  });
}

void QuestModel::RefreshMain() {
  // While the game starts there are none yet.
  if (const auto quests = Tandrel::QuestSystemSO::Instance()) quests->SetNowMainQuest();
}

// --- Claiming ---

void QuestModel::DailyQuestComplete(std::string_view identifier,
                                    const Callback<void()>& onComplete) {
  Quests().OnClickDailyQuestCompleteBtn(identifier, onComplete);
}
void QuestModel::DailyQuestAllComplete(
    const Callback<void(const OrderedMap<int64_t>&)>& onComplete) {
  Quests().OnClickDailyQuestAllCompleteBtn(onComplete);
}

// --- Listening ---

void QuestModel::SubscribeMain(const Callback<void()>& action) {
  Quests().onMainQuestValueChanged += action;
}
void QuestModel::UnSubscribeMain(const Callback<void()>& action) {
  Quests().onMainQuestValueChanged -= action;
}

void QuestModel::Subscribe(Orvik::QuestType type, std::string_view identifier,
                           const Listener& action) {
  if (type != Orvik::QuestType::daily) return;
  if (const auto quest = GetDailyInfo(identifier)) quest->SubscribeChangeAction(action);
}
void QuestModel::UnSubscribe(Orvik::QuestType type, std::string_view identifier,
                             const Listener& action) {
  if (type != Orvik::QuestType::daily) return;
  if (const auto quest = GetDailyInfo(identifier)) quest->UnsubscribeChangeAction(action);
}
void QuestModel::SubscribeDaily(std::string_view identifier, const Listener& action) {
  Subscribe(Orvik::QuestType::daily, identifier, action);
}
void QuestModel::UnSubscribeDaily(std::string_view identifier, const Listener& action) {
  UnSubscribe(Orvik::QuestType::daily, identifier, action);
}

void QuestModel::AllReceiveSubscribe(const Listener& action) {
  for (const auto& quest : GetDailyInfoList())
    if (quest->state == QuestState::inProgress && !NeedsAd(*quest))
      quest->SubscribeChangeAction(action);
}
void QuestModel::AllReceiveUnSubscribe(const Listener& action) {
  for (const auto& quest : GetDailyInfoList()) quest->UnsubscribeChangeAction(action);
}
