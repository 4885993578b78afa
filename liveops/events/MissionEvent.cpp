/*
 * Runs missions and purchase limits that start afresh with each run, and daily missions with each
 * day. Refresh is the hub: it compares the saved dates with the present run, resets what is due
 * and ties each mission to its counter. It runs before counters report, before a reward is taken
 * and before a purchase, so that these work on the present run. Progress arrives in OnProgress,
 * which marks a mission completed, and Complete then pays it.
 */
#include "liveops/events/MissionEvent.h"

#include <algorithm>

#include "framework/saved/UserInfoValueWithDate.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/time/Renewal.h"
#include "game/counters/QuestInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedGameEvent.h"
#include "game/save/records/UserInfoDailyQuest.h"
#include "liveops/events/GameEventModel.h"

namespace {

using enum Orvik::QuestState;

constexpr const char* runWord = "_Run";

void SaveEvents() { SavedPart::SaveToServer(SaveType::GameEvent, SavePriority::Middle); }

// The saved state is what the next start goes by.
void SetState(QuestInfo& quest, Orvik::QuestState state) {
  quest.state = state;
  quest.userInfoDailyQuest->state = static_cast<int>(state);
}

}  // namespace

MissionEvent::MissionEvent(std::string identifier) : GameEventInfo(std::move(identifier)) {
  // Before a report and not after it, or the reset would wipe the first progress of a new run or
  // day.
  RequirementSystemSO::Instance()->beforeReport += {this, &MissionEvent::Refresh};
}

RecordPtr<QuestInfo> MissionEvent::GetMissionInfo(std::string_view mission) const {
  const auto found = std::ranges::find(
      quests, mission, [](const auto& one) -> std::string_view { return one->name; });
  return found == quests.end() ? nullptr : *found;
}

void MissionEvent::Refresh() {
  const int64_t now = DateTimeUtil::NowTicks();
  // Not when the clock was set back, or when this is another run.
  const bool isQuiet = startDate.UtcTicks() <= lookedAt && lookedAt <= now && now < quietUntil;
  // Should the work below set off a report, which calls Refresh, the flag ends that nested call.
  if (!isOn() || isQuiet || isResetting) return;
  isResetting = true;
  const Date last = LastDate();
  // Known by its first day, for it begins at another instant wherever the player travels.
  const int64_t run = startDate.ClockTicks();
  // A later one that he has had already comes at most a month from now.
  const int64_t lastRun =
      Renewal::Nearest(Period::Month, DateTimeUtil::ToDateTime(Saved(runWord))).UtcTicks();
  // Both must hold. Travel can move the start past the last stamp, but the run's clock ticks then
  // still equal the saved ones, and nothing is reset.
  const bool isNewRun = last < startDate && lastRun < run;
  const bool isNewDay = Renewal::IsDue(Period::Day, last);
  for (const Mission& mission : GetMissions())
    Follow(mission, isNewRun || (isNewDay && mission.isDaily));
  if (isNewRun) ResetShop();
  StampDate();
  // The later of the two is kept, so that a run with an earlier start is not taken for a new one.
  Save(runWord, std::max(lastRun, run));
  SaveEvents();
  lookedAt = now;
  const Date tomorrow = DateTimeUtil::ktcNow().Midnight() + Duration::OfDays(1);
  // Until Korean midnight or the end, whichever is first, further calls return early: with an end
  // at 18:00 today, until 18:00.
  quietUntil = std::min(tomorrow, endDate).UtcTicks();
  isResetting = false;
}

void MissionEvent::Follow(const Mission& mission, bool isAnew) {
  auto quest = GetMissionInfo(mission.name);
  if (!quest) quest = AddQuest(mission);
  if (isAnew) {
    // The reset comes before the counter gets the quest, or it would wipe what the counter hands
    // over.
    quest->SetValueSilently(0);
    SetState(*quest, inProgress);
  }
  // This also tells it what the player has reached before.
  if (const auto counter = RequirementItemSO::Get(mission.requirement)) counter->AddQuest(quest);
}

RecordPtr<QuestInfo> MissionEvent::AddQuest(const Mission& mission) {
  auto& saved = SavedGameEvent::Instance().eventQuestInfos;
  const auto quest = std::make_shared<QuestInfo>();
  quest->name = mission.name;
  quest->type = Orvik::QuestType::custom;
  quest->requirement = mission.requirement;
  quest->goal = mission.goal;
  quest->userInfoDailyQuest = FindOrAddRecord(saved, mission.name);
  // A saved state below inProgress is lifted to it; a higher one is kept, so a restart does not
  // undo it.
  quest->state = static_cast<Orvik::QuestState>(
      std::max(quest->userInfoDailyQuest->state, static_cast<int>(inProgress)));
  quest->onValueChange += {this, &MissionEvent::OnProgress};
  return quests.emplace_back(quest);
}

// For every foe that falls.
void MissionEvent::OnProgress(QuestInfo& quest) {
  if (!isOn()) return;
  // Only a mission in progress can become completed, so more progress does not make a taken reward
  // payable again.
  if (quest.state == inProgress && quest.value() >= quest.goal) SetState(quest, completed);
  SaveEvents();
}

GameEventInfo::Items MissionEvent::Complete(const std::string& name) {
  // What was completed in a run that is past is set back here before its state is looked at.
  Refresh();
  const auto quest = GetMissionInfo(name);
  if (!isOn() || !quest || quest->state != completed) return {};
  // Marked before anything is given, so that another call finds nothing to take.
  SetState(*quest, rewardTaken);
  const auto missions = GetMissions();
  const auto mission = std::ranges::find(missions, name, &Mission::name);
  Items result;
  for (const auto& [item, amount] : mission->reward)
    InventoryModel::AddItemInResult(result, item, amount);
  InventoryModel::AddInventoryItem(mission->reward, RewardReason());
  SaveEvents();
  return result;
}

bool MissionEvent::CheckAlarm() {
  return isOn() &&
         std::ranges::any_of(quests, [](const auto& quest) { return quest->state == completed; });
}

const char* MissionEvent::WhyNotPurchase(const std::string& name) const {
  const auto goods = GetGoods();
  const auto item = std::ranges::find(goods, name, &Goods::name);
  if (item == goods.end()) return "toast_purchase_unknown_error";
  if (!isOn()) return "toast_purchase_limit";
  if (!InventoryModel::CanPay(item->cost)) return "toast_lack_currency";
  // With a limit of 3, counts of 0 to 2 pass and 3 is refused. An event that is off gives the same
  // text.
  return GameEventModel::GetPurchaseInfo(name)->value < item->limit ? nullptr
                                                                    : "toast_purchase_limit";
}

bool MissionEvent::CheckPurchase(const std::string& item) {
  // A new run sets the counts to zero here, before they are compared with the limits.
  Refresh();
  const char* hindrance = WhyNotPurchase(item);
  if (hindrance) ToastMessageConnector::Tell(hindrance);
  return !hindrance;
}

void MissionEvent::CountPurchase(const std::string& item, std::string_view reason) {
  const auto bought = GameEventModel::GetPurchaseInfo(item);
  bought->Set(DateTimeUtil::Now(), bought->value + 1, reason);
  SavedPart::SaveToServer(SaveType::GameEvent, SavePriority::Now);
}

// Refresh asks for the save after this returns, so an override need not do so for the event's
// counts.
void MissionEvent::ResetShop() {
  for (const Goods& item : GetGoods())
    GameEventModel::GetPurchaseInfo(item.name)->Set(DateTimeUtil::Now(), 0, "Reset_Event");
}
