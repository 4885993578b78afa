#include "progression/growth/GrowthModel.h"

#include <algorithm>
#include <array>

#include "framework/saved/UserInfoLong.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/stats/StatusConnector.h"
#include "liveops/quests/QuestModel.h"
#include "progression/growth/TrainingModel.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/growth/DB_GrowthTier.h"

namespace {

std::array<std::string, 3> Trainings(const DB_GrowthTier& tier) {
  return {tier.status1(), tier.status2(), tier.status3()};
}

// By its number, from 1.
RowPtr<DB_GrowthTier> Tier(int tier) {
  return DB_GrowthTier::GetEntity("GrowthTier" + std::to_string(tier));
}

std::pair<std::string, int64_t> First(const OrderedMap<int64_t>& reward) {
  return reward.empty() ? std::pair<std::string, int64_t>() : *reward.begin();
}

}  // namespace

GrowthModel::Growth GrowthModel::LevelUp(std::string_view identifier, int count) {
  const int64_t before = GetNowPoint();
  Growth growth{TrainingModel::LevelUp(identifier, count), {}};
  const auto pay = [&, now = GetNowPoint()](int64_t mark, const auto& reward, const char* name) {
    if (before >= mark || now < mark) return;
    const auto& [item, amount] = reward;
    if (!item.empty())
      InventoryModel::AddInventoryItem(item, amount, std::string("Growth_") + name);
    growth.reached.push_back(name);
  };
  pay(GetNowRequire1Point(), GetNowReward1(), "reward1");
  pay(GetNowRequire2Point(), GetNowReward2(), "reward2");
  // Also for one who was through with the last tier when a new one came.
  if (TierUp()) growth.reached.push_back("tierup");
  return growth;
}

bool GrowthModel::CheckLevelUp() {
  const auto trainings = Trainings(*GetNowData());
  return std::any_of(trainings.begin(), trainings.end(),
                     [](const auto& training) { return TrainingModel::IsLevelUpCheck(training); });
}

// --- Tiers ---

int GrowthModel::nowTier() {
  // Who came further than the tiers go at present stays at the last.
  return static_cast<int>(
      std::min<int64_t>(SavedGrowth::Instance().characterGrowthTier->value, lastTier()));
}
int GrowthModel::lastTier() { return static_cast<int>(GetLastData()->tier()); }
int GrowthModel::nextTier() { return std::min(nowTier() + 1, lastTier()); }
int GrowthModel::GetCount() { return DB_GrowthTier::CountEntities(); }

RowPtr<DB_GrowthTier> GrowthModel::Get(int num) { return DB_GrowthTier::GetEntity(num); }
RowPtr<DB_GrowthTier> GrowthModel::Get(std::string_view identifier) {
  return DB_GrowthTier::GetEntity(identifier);
}
RowPtr<DB_GrowthTier> GrowthModel::GetNowData() { return Tier(nowTier()); }
RowPtr<DB_GrowthTier> GrowthModel::GetPrevData() { return Tier(std::max(nowTier() - 1, 1)); }
RowPtr<DB_GrowthTier> GrowthModel::GetNextData() { return Tier(nextTier()); }
RowPtr<DB_GrowthTier> GrowthModel::GetLastData() { return Get(GetCount() - 1); }

int GrowthModel::GetTier(std::string_view identifier) {
  return static_cast<int>(Get(identifier)->tier());
}

std::vector<std::pair<RowPtr<DB_DataStatus>, double>> GrowthModel::GetStatus(
    const DB_GrowthTier& row) {
  std::vector<std::pair<RowPtr<DB_DataStatus>, double>> list;
  for (const auto& [status, value] : row.rewardStatusValue())
    list.emplace_back(DB_DataStatus::GetEntity(status), value);
  return list;
}

bool GrowthModel::IsMaxPoint() { return IsMaxPoint(GetNowData()->name()); }
bool GrowthModel::IsMaxPoint(std::string_view identifier) {
  const auto trainings = Trainings(*Get(identifier));
  return std::all_of(trainings.begin(), trainings.end(),
                     [](const auto& training) { return TrainingModel::IsMaxLevel(training); });
}
bool GrowthModel::IsTierUp() { return nowTier() < lastTier() && IsMaxPoint(); }

bool GrowthModel::TierUp() {
  if (!IsTierUp()) return false;
  auto& userInfo = SavedGrowth::Instance();
  userInfo.characterGrowthTier->Add(1, "GrowthTierUp : ");
  userInfo.SaveToServer(SaveType::Growth, SavePriority::Middle);
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::Growth);
  QuestModel::RefreshMain();
  return true;
}

// --- Points and marks ---

int64_t GrowthModel::GetNowPoint() {
  int64_t points = 0;
  for (const auto& training : Trainings(*GetNowData())) points += TrainingModel::GetLevel(training);
  return points;
}

int64_t GrowthModel::GetNecessaryPoint(int tier) {
  int64_t points = 0;
  for (const auto& training : Trainings(*Tier(tier)))
    points += TrainingModel::Get(training)->levelMax();
  return points;
}
int64_t GrowthModel::GetNowNecessaryPoint() { return GetNecessaryPoint(nowTier()); }

int64_t GrowthModel::GetReward1Point(int tier) { return Tier(tier)->requirement1(); }
int64_t GrowthModel::GetReward2Point(int tier) { return Tier(tier)->requirement2(); }
int64_t GrowthModel::GetNowRequire1Point() { return GetNowData()->requirement1(); }
int64_t GrowthModel::GetNowRequire2Point() { return GetNowData()->requirement2(); }
std::pair<std::string, int64_t> GrowthModel::GetNowReward1() {
  return First(GetNowData()->reward1());
}
std::pair<std::string, int64_t> GrowthModel::GetNowReward2() {
  return First(GetNowData()->reward2());
}

int64_t GrowthModel::GetNowRequire1ViewPoint() { return GetNowData()->requirementView1(); }
int64_t GrowthModel::GetNowRequire2ViewPoint() { return GetNowData()->requirementView2(); }
int64_t GrowthModel::GetStartPoint(int tier) {
  const auto row = Tier(tier);
  return row->requirementView1() - row->requirement1();
}
int64_t GrowthModel::GetNowStartPoint() { return GetStartPoint(nowTier()); }
int64_t GrowthModel::GetNowViewPoint() { return GetNowStartPoint() + GetNowPoint(); }
int64_t GrowthModel::GetNextStartPoint() {
  return nowTier() < lastTier() ? GetStartPoint(nextTier())
                                : GetNowStartPoint() + GetNowNecessaryPoint();
}

void GrowthModel::SetStatus(UserInfoModel&, StatusConnector& statusConnector) {
  DB_GrowthTier::ForEachEntity([&](const DB_GrowthTier& tier) {
    if (tier.tier() > SavedGrowth::Instance().characterGrowthTier->value) return;
    for (const auto& [status, value] : tier.rewardStatusValue())
      statusConnector.statusMap.Get(status)->SetStatusItem(tier.name(), value);
  });
}
