#include "progression/growth/ResearchModel.h"

#include <algorithm>
#include <map>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/system/Numbers.h"
#include "framework/time/ScheduleSystem.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/OpenScreens.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/UserInfoStage.h"
#include "game/server/FirebaseManager.h"
#include "game/server/RubyLogType.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/QuestModel.h"
#include "tables/growth/DB_Research.h"
#include "tables/growth/DB_ResearchCommon.h"
#include "tables/items/CurrencyType.h"

namespace {

ResearchModel::Slots& Places() { return InventorySystemSO::Instance()->nowResearchs; }

template <NeededName name>
int64_t Constant() {
  return ToInt64(DB_ResearchCommon::Need<name>().value());
}

bool IsRunning(const UserInfoResearch& research) { return research.value != research.targetValue; }

// An end that was too far away, the one in its place, and by which clock that was.
struct LimitedWait {
  int64_t end = 0;
  int64_t newEnd = 0;
  Date clock;
};
PerRun<std::map<std::string, LimitedWait>> limitedWaits;

// One that was begun while the device's clock was wrong would last for years: no wait is longer
// than its full time. If it is the clock of now that is wrong, all is as before once the server
// sets it.
void LimitWait(UserInfoResearch& research) {
  if (!ResearchModel::Get(research.identifier)) return;
  const Date clock = DateTimeUtil::ServerStartDate();
  LimitedWait& limited = (*limitedWaits)[research.identifier];
  if (limited.newEnd == research.updateDate && limited.clock != clock) {
    research.updateDate = limited.end;
    research.updateStartDate = 0;
  }
  const int64_t now = DateTimeUtil::NowTicks();
  const float seconds = ResearchModel::GetUpgradeSeconds(research.identifier, research.targetValue);
  const int64_t latest = now + Duration::OfSeconds(seconds).Ticks();
  if (research.updateDate <= latest) return;
  limited = {research.updateDate, latest, clock};
  research.updateStartDate = now;
  research.updateDate = latest;
  SavedPart::SaveToServer(SaveType::Growth, SavePriority::Middle);
}

bool IsSecondPlaceOpen() {
  const auto road = FindRecord(SavedStage::Instance().stages, "Normal");
  return road && road->highestStage >= ResearchModel::slotOpenStage();
}

int64_t WholeSeconds(Duration duration) {
  return std::max<int64_t>(duration.Ticks() / Duration::perSecond, 0);
}

std::string Reason(std::string_view identifier) { return "Research_" + std::string(identifier); }

void Changed(SavePriority priority) {
  SavedPart::SaveToServer(SaveType::Growth, priority);
  Tandrel::GameManager::Instance().ReadyBattlePower();
  ResearchModel::SetStatus(SavedPart::Whole(), *StatusConnector::Instance());
}

}  // namespace

// --- What there is to study ---

int ResearchModel::count() { return DB_Research::CountEntities(); }
RowPtr<DB_Research> ResearchModel::Get(std::string_view name) {
  return DB_Research::GetEntity(name);
}
RowPtr<DB_Research> ResearchModel::Get(int index) { return DB_Research::GetEntity(index); }
std::string ResearchModel::GetIcon(std::string_view identifier) { return Get(identifier)->icon(); }
std::string ResearchModel::GetLocalName(std::string_view identifier) {
  return Tandrel::StringUtil::GetString(Get(identifier)->titleLocalizationKey());
}

RecordPtr<UserInfoResearch> ResearchModel::GetResearch(std::string_view identifier) {
  return FindRecord(SavedGrowth::Instance().researches, identifier);
}
int64_t ResearchModel::GetNowLevel(std::string_view identifier) {
  const auto research = GetResearch(identifier);
  return research ? research->value : 0;
}
int64_t ResearchModel::GetMaxLevel(std::string_view identifier) {
  return Get(identifier)->levelMax();
}
bool ResearchModel::IsLevelMax(std::string_view identifier) {
  return GetNowLevel(identifier) >= GetMaxLevel(identifier);
}

std::pair<int64_t, float> ResearchModel::GetCost(std::string_view researchId, int64_t level) {
  const auto row = Get(researchId);
  const auto grow = [=](int64_t first, int64_t increase) { return first + increase * (level - 1); };
  const int64_t seconds =
      std::min(grow(row->basicTime(), row->leveluptimeIncrease()), Constant<"ResearchTimeMax">());
  return {grow(row->levelupBasicCost(), row->levelupCostIncrease()), static_cast<float>(seconds)};
}
int64_t ResearchModel::GetCost(std::string_view identifier) {
  return GetCost(identifier, GetNowLevel(identifier) + 1).first;
}
CurrencyType ResearchModel::GetCostType(std::string_view identifier) {
  return CurrencyModel::ToCurrencyType(Get(identifier)->levelupCurrency());
}
bool ResearchModel::IsUpgradeCostEnough(std::string_view identifier) {
  return CurrencyModel::IsPurchasable(GetCostType(identifier), GetCost(identifier));
}
float ResearchModel::GetUpgradeSeconds(std::string_view identifier, int64_t level) {
  return GetCost(identifier, level).second;
}
float ResearchModel::GetUpgradeSeconds(std::string_view identifier) {
  return GetUpgradeSeconds(identifier, GetNowLevel(identifier) + 1);
}

std::string ResearchModel::GetStatus(std::string_view identifier) {
  return Get(identifier)->levelupStatus();
}
RowPtr<DB_DataStatus> ResearchModel::GetStatusData(std::string_view identifier) {
  return StatusConnector::GetStatusData(GetStatus(identifier));
}
double ResearchModel::GetValue(std::string_view identifier, int64_t level) {
  const auto row = Get(identifier);
  return static_cast<double>(row->baseValue()) +
         static_cast<double>(row->levelupValueIncrease()) * static_cast<double>(level);
}

// --- What is studied now ---

const ResearchModel::Slots& ResearchModel::nowResearchs() { return Places(); }

RecordPtr<UserInfoResearch> ResearchModel::GetNowResearch(std::string_view identifier) {
  for (const auto& research : Places())
    if (research && research->identifier == identifier) return research;
  return nullptr;
}
bool ResearchModel::CheckUpgrade(std::string_view identifier) {
  const auto research = GetNowResearch(identifier);
  return research && research->value < research->targetValue;
}
int ResearchModel::GetNowResearchingCount() {
  return static_cast<int>(
      std::ranges::count_if(Places(), [](const auto& one) { return static_cast<bool>(one); }));
}
Date ResearchModel::GetUpdateEndDate(int order) {
  return DateTimeUtil::ToDateTime(Places().at(order)->updateDate);
}

int64_t ResearchModel::slotOpenStage() { return Constant<"SlotOpenStage">(); }
int64_t ResearchModel::immediatlyCostPerSecond() {
  return Constant<"ResearchFastCompleteCostPerSecond">();
}

bool ResearchModel::HasEmptySpace() {
  Set();
  return !IsFull();
}

bool ResearchModel::IsFull() { return Places()[0] && (Places()[1] || !IsSecondPlaceOpen()); }

void ResearchModel::SubscribeNowResearches(const UserInfoResearch::Changed::Listener& listener) {
  for (const auto& research : Places())
    if (research) research->onValueChanged.Rebind(listener);
}
void ResearchModel::UnSubscribeNowResearches(const UserInfoResearch::Changed::Listener& listener) {
  for (const auto& research : Places())
    if (research) research->UnSubscribe(listener);
}

void ResearchModel::SetResearches() {
  Places() = {};
  Set();
  // Only what is done while the player plays is news.
  InventorySystemSO::Instance()->isResearchAlarm = false;
}

void ResearchModel::Set() {
  auto& schedule = Orvik::ScheduleSystem::Instance();
  schedule.RemoveShedule(&ResearchModel::Set);
  const int64_t now = DateTimeUtil::NowTicks();
  const bool isSecondOpen = IsSecondPlaceOpen();
  Slots running;
  RecordList<UserInfoResearch> done;
  for (const auto& research : SavedGrowth::Instance().researches) {
    if (!IsRunning(*research)) continue;
    LimitWait(*research);
    if (now >= research->updateDate) {
      research->value = research->targetValue;
      done.push_back(research);
      continue;
    }
    schedule.AddSchedule(DateTimeUtil::ToDateTime(research->updateDate), &ResearchModel::Set);
    // The save knows only when it ends.
    if (research->updateStartDate == 0 && Get(research->identifier))
      research->updateStartDate =
          research->updateDate -
          Duration::OfSeconds(GetUpgradeSeconds(research->identifier, research->targetValue))
              .Ticks();
    if (!running[0])
      running[0] = research;
    else if (!running[1] && isSecondOpen)
      running[1] = research;
    else
      Log::Error("no place is free for " + research->identifier + ", which the player studies");
  }
  if (running[1] && running[1]->updateStartDate < running[0]->updateStartDate)
    std::swap(running[0], running[1]);
  Places() = running;
  if (done.empty()) return;

  InventorySystemSO::Instance()->isResearchAlarm = true;
  Changed(SavePriority::Middle);
  for (const auto& research : done) research->OnChange();
  OpenScreens::Refresh();
}

// --- Studying ---

bool ResearchModel::CanStart(std::string_view identifier) {
  return !IsFull() && !IsLevelMax(identifier) && !CheckUpgrade(identifier) &&
         IsUpgradeCostEnough(identifier);
}

bool ResearchModel::StartResearch(std::string_view identifier) {
  if (!HasEmptySpace()) {
    ToastMessageConnector::Tell("research_toast_full_study");
    return false;
  }
  const auto known = GetResearch(identifier);
  if ((known && IsRunning(*known)) || IsLevelMax(identifier)) return false;
  const int64_t level = GetNowLevel(identifier) + 1;
  const auto [price, seconds] = GetCost(identifier, level);
  if (!CurrencyModel::Spend(CurrencyType::Flask, price, Reason(identifier), false)) return false;

  auto& userInfo = SavedGrowth::Instance();
  const auto research = FindOrAddRecord(userInfo.researches, identifier);
  research->updateStartDate = DateTimeUtil::NowTicks();
  research->updateDate = research->updateStartDate + Duration::OfSeconds(seconds).Ticks();
  research->targetValue = level;
  userInfo.SaveToServer(SaveType::Growth, SavePriority::Middle);
  Set();
  RequirementItemSO::Get(E_Requirement::ReserchAtkLevelupCount)->LogValue(1);
  QuestModel::RefreshMain();
  return true;
}

bool ResearchModel::PurchaseResearch(std::string_view identifier) {
  const auto research = GetResearch(identifier);
  if (!research || IsLevelMax(identifier)) return false;
  const int64_t level = research->value + 1;
  const auto [price, seconds] = GetCost(identifier, level);
  // One that runs has paid its price; another pays it too, and for all of its time.
  const bool isPaid = IsRunning(*research);
  if (isPaid) LimitWait(*research);
  const int64_t flasks = isPaid ? 0 : price;
  const int64_t rubies =
      immediatlyCostPerSecond() *
      (isPaid ? WholeSeconds(DateTimeUtil::ToDateTime(research->updateDate) - DateTimeUtil::Now())
              : ToInt64(seconds));
  const std::string reason = Reason(identifier) + "_Immediately";
  if (!CurrencyModel::IsPurchasable(CurrencyType::Ruby, rubies) ||
      !CurrencyModel::Spend(CurrencyType::Flask, flasks, reason, false))
    return false;
  CurrencyModel::Spend(CurrencyType::Ruby, rubies, reason + std::string(identifier), false);
  FirebaseManager::Instance().LogRubyData(rubies, RubyLogType::ResearchTime);

  research->value = research->targetValue = level;
  research->updateStartDate = research->updateDate = DateTimeUtil::NowTicks();
  Set();
  Changed(SavePriority::Middle);
  return true;
}

bool ResearchModel::ResetResearch() {
  auto& userInfo = SavedGrowth::Instance();
  if (userInfo.researches.empty()) return false;
  int64_t refund = 0;
  for (const auto& research : userInfo.researches) {
    if (!Get(research->identifier)) continue;
    for (int64_t level = 1; level <= research->targetValue; ++level)
      refund += GetCost(research->identifier, level).first;
    StatusConnector::Instance()
        ->statusMap.Get(GetStatus(research->identifier))
        ->RemoveStatusItem(research->identifier);
  }
  userInfo.researches.clear();
  Set();
  CurrencyModel::Add(CurrencyType::Flask, refund, "ResetResearch");
  Changed(SavePriority::High);
  return true;
}

void ResearchModel::SetStatus(UserInfoModel&, StatusConnector& statusConnector) {
  for (const auto& research : SavedGrowth::Instance().researches)
    if (research->value != 0 && Get(research->identifier))
      statusConnector.statusMap.Get(GetStatus(research->identifier))
          ->SetStatusItem(research->identifier, GetValue(research->identifier, research->value));
}
