/*
 * Sells training levels for currency and turns the levels owned into stats. Prices, caps,
 * requirements and stats come from the table rows, the player's levels from SavedGrowth, and
 * answers are worked out anew at each call. A purchase goes from CalcLevelUpAvailableCount, which
 * finds how many levels can be had, through CalcRequirePrice and the spending to the saved record,
 * and from there to the stats and the counters. Checking and charging both price a level with
 * PriceAt, so they must keep sharing it.
 */
#include "progression/growth/TrainingModel.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoLong.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/QuestModel.h"
#include "tables/growth/DB_TrainingView.h"
#include "tables/town/DB_FieldTrainning.h"

namespace {

// More than anybody has of anything.
const BigInteger& BeyondReach() {
  static const BigInteger price = BigInteger::Pow10(1000);
  return price;
}

// The price of the step from this level to the next: the row's price times its multiplier to the
// power of the level. A price of 100 with a multiplier of 1.5 asks 100 at level 0 and 225 at level
// 2.
BigInteger PriceAt(const DB_TrainingView& row, int64_t level) {
  // In single precision: prices shall not move under those who save up for them.
  const float factor = std::pow(row.priceMultiplier(), static_cast<float>(level));
  // A float overflows sooner than one may expect: a multiplier of 2 does so at level 128. Such a
  // level gets a price nobody can pay, and infinity never reaches the multiplication.
  if (!std::isfinite(factor)) return BeyondReach();
  return Tandrel::NumberDisplay::MultiplyWithDouble(row.price(), factor);
}

// A row whose requirement has no counter is open. Reaching the value is enough: a requirement of
// 10 is met at exactly 10.
bool IsLocked(const DB_TrainingView& row) {
  const auto counter = RequirementItemSO::Get(row.requirement());
  return counter && row.requirementValue() > static_cast<float>(counter->GetNowValueForGoal());
}

// Takes the number of levels bought, not the level reached. The three stats listed here log it
// twice, once to their own counter and once to the shared one.
void Count(const DB_TrainingView& row, int levels) {
  using enum E_Requirement;
  constexpr std::pair<std::string_view, E_Requirement> counters[] = {
      {"AttackDamageIncrease", CharacterGrowthAtkLevelupCount},
      {"HealthPowerIncrease", CharacterGrowthHpLevelupCount},
      {"DefenceIncrease", CharacterGrowthDefLevelupCount}};
  for (const auto& [status, counter] : counters) {
    if (row.levelupStatus() != status) continue;
    RequirementItemSO::Get(counter)->LogValue(levels);
    RequirementItemSO::Get(AnyCharacterStatusLevelup)->LogValue(levels);
  }
  if (row.levelupStatus() == "FlowerSellPriceUp") QuestModel::RefreshMain();
}

// Expects a saved record; one at level 0 pushes nothing, and one whose row is gone is logged and
// passed over.
void Push(UserInfoLong& training, StatusConnector& statusConnector) {
  if (training.value < 1) return;
  const auto row = TrainingModel::Get(training.identifier);
  if (!row) return Log::Error("there is no training " + training.identifier);
  // The record itself is brought down to the cap, not just the value shown: with a levelMax of 50,
  // a saved 60 becomes 50.
  if (training.value > row->levelMax()) {
    Log::Error(training.identifier + " has more than its " + std::to_string(row->levelMax()) +
               " levels: " + std::to_string(training.value));
    training.Set(row->levelMax(), "Training");
  }
  // Hands over the total for the level, not the gain since the last push, under the training's own
  // identifier.
  statusConnector.statusMap.Get(row->levelupStatus())
      ->SetStatusItem(training.identifier,
                      TrainingModel::GetStatusValue(training.identifier, training.value));
}

}  // namespace

// --- What trainings there are ---

RowPtr<DB_TrainingView> TrainingModel::Get(std::string_view identifier) {
  return View<DB_TrainingView>::Find(identifier);
}

RowPtr<DB_TrainingView> TrainingModel::Get(int num) {
  return View<DB_TrainingView>::Rows().at(num);
}

// The number counts within the kind, in table order. Outside the list, at() throws
// std::out_of_range.
RowPtr<DB_TrainingView> TrainingModel::Get(TrainingType type, int num) {
  return GetDataList(type).at(num);
}

// Walks the whole table and builds a new list at each call, also for GetCount and for Get by kind;
// keep the list when looping.
std::vector<RowPtr<DB_TrainingView>> TrainingModel::GetDataList(TrainingType type) {
  std::vector<RowPtr<DB_TrainingView>> list;
  for (const auto& row : View<DB_TrainingView>::Rows())
    if (row->trainingType() == type) list.push_back(row);
  return list;
}

int TrainingModel::GetCount(TrainingType type) {
  return static_cast<int>(GetDataList(type).size());
}

RowPtr<DB_FieldTrainning> TrainingModel::GetRequirementValueEqualData(int value) {
  return DB_FieldTrainning::FindEntity(
      [=](const auto& row) { return row.requirementValue() == static_cast<float>(value); });
}

// The identifier must name a training, here and in the getters below: they read through the row at
// once, while Push checks it first.
std::string TrainingModel::GetTitle(std::string_view identifier) {
  return Tandrel::StringUtil::GetString(Get(identifier)->titleLocalizationKey());
}
std::string TrainingModel::GetIcon(std::string_view identifier) {
  return Get(identifier)->spriteIcon();
}
std::string TrainingModel::GetStatus(std::string_view identifier) {
  return Get(identifier)->levelupStatus();
}
E_DisplayType TrainingModel::GetStatusDisplayType(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(GetStatus(identifier));
}
std::string TrainingModel::GetCurrencyIcon(std::string_view identifier) {
  return InventoryModel::GetIcon(Get(identifier)->currency());
}
CurrencyType TrainingModel::GetCurrencyType(std::string_view identifier) {
  return CurrencyModel::ToCurrencyType(Get(identifier)->currency());
}

// --- Levels ---

RecordPtr<UserInfoLong> TrainingModel::GetInfo(std::string_view identifier) {
  return GetTraining(identifier);
}
RecordPtr<UserInfoLong> TrainingModel::GetTraining(std::string_view identifier) {
  return SavedGrowth::Instance().GetTraining(identifier);
}
int64_t TrainingModel::GetLevel(std::string_view identifier) {
  return GetTrainingLevel(identifier);
}
int64_t TrainingModel::GetTrainingLevel(std::string_view identifier) {
  return GetTraining(identifier)->value;
}

bool TrainingModel::IsMaxLevel(std::string_view identifier, int64_t level) {
  return (level == nowLevel ? GetLevel(identifier) : level) >= Get(identifier)->levelMax();
}

// Grows evenly and stops at the cap: at 2 a level with a levelMax of 50, level 60 still gives 100.
double TrainingModel::GetStatusValue(std::string_view identifier, int64_t level) {
  const auto row = Get(identifier);
  const int64_t counted =
      std::min(level == nowLevel ? GetLevel(identifier) : level, row->levelMax());
  return static_cast<double>(row->levelUpStatusValue()) * static_cast<double>(counted);
}

// --- Buying ---

BigInteger TrainingModel::CalcRequirePrice(std::string_view identifier, int64_t level, int count) {
  const auto row = Get(identifier);
  const int64_t first = level == nowLevel ? GetLevel(identifier) : level;
  BigInteger price;
  // The level is the number already had, so level 5 and a count of 3 add the steps from 5, 6 and
  // 7. The cap is not looked at here; CalcLevelUpAvailableCount keeps to it.
  for (int i = 0; i < count; ++i) price += PriceAt(*row, first + i);
  return price;
}

bool TrainingModel::IsLevelUpCurrencyCheck(std::string_view identifier, const BigInteger& price) {
  return CurrencyModel::IsPurchasable(GetCurrencyType(identifier), price);
}

int TrainingModel::CalcLevelUpAvailableCount(std::string_view identifier, int count, bool isToast) {
  const auto row = Get(identifier);
  const int64_t level = GetLevel(identifier);
  // Zero or less when the cap is reached or nothing is asked for. That returns before the toast,
  // which is thus kept for lack of money.
  const int64_t most = std::min<int64_t>(count, row->levelMax() - level);
  if (IsLocked(*row) || most <= 0) return 0;

  int paid = 0;
  BigInteger price;
  // The sum grows before each check, so every level is tested together with those before it. With
  // 50 in hand and prices of 10, 20 and 40, the sums 10 and 30 pass, 70 does not, and 2 levels are
  // had.
  while (paid < most && IsLevelUpCurrencyCheck(identifier, price += PriceAt(*row, level + paid)))
    ++paid;
  if (paid == 0 && isToast) CurrencyModel::ToastForCurrencyLack();
  return paid;
}

bool TrainingModel::IsLevelUpCheck(std::string_view identifier, int count) {
  return CalcLevelUpAvailableCount(identifier, count, false) > 0;
}

bool TrainingModel::IsLevelUpCheckListType(TrainingType type) {
  const auto list = GetDataList(type);
  return std::any_of(list.begin(), list.end(),
                     [](const auto& row) { return IsLevelUpCheck(row->name()); });
}

// A kind without any trainings counts as finished.
bool TrainingModel::IsFinished(TrainingType type) {
  return std::ranges::all_of(GetDataList(type),
                             [](const auto& row) { return IsMaxLevel(row->name()); });
}

bool TrainingModel::LevelUp(std::string_view identifier, int count) {
  const auto row = Get(identifier);
  const int levels = CalcLevelUpAvailableCount(identifier, count, true);
  // The price must be taken before the level is raised, because nowLevel is read from the record:
  // afterwards it would be that of the next levels.
  if (levels <= 0 || !CurrencyModel::Spend(GetCurrencyType(identifier),
                                           CalcRequirePrice(identifier, nowLevel, levels),
                                           "Training_" + EnumName(row->trainingType()), false))
    return false;
  // The record comes first: SetStatus reads the new level from it.
  GetTraining(identifier)->Add(levels, "Training");
  SavedPart::SaveToServer(SaveType::Growth, SavePriority::High);
  SetStatus(identifier);
  Count(*row, levels);
  return true;
}

// --- What it gives ---

void TrainingModel::SetStatus(UserInfoModel&, StatusConnector& statusConnector) {
  for (const auto& training : SavedGrowth::Instance().trainings) Push(*training, statusConnector);
}

void TrainingModel::SetStatus(std::string_view identifier) {
  if (const auto training = FindRecord(SavedGrowth::Instance().trainings, identifier))
    Push(*training, *StatusConnector::Instance());
}

void TrainingModel::SetSubscribeAlarmTrainingType(
    TrainingType type, const IUserInfoInventory::LongChanged::Listener& action) {
  const auto list = GetDataList(type);
  if (list.empty()) return;
  const CurrencyType money = GetCurrencyType(list.front()->name());
  // Taken off before it may be put on again, so that repeated calls do not pile up the same
  // listener.
  CurrencyModel::UnSubscribe(money, action);
  const auto isOpen = [](const auto& row) { return !IsLocked(*row) && !IsMaxLevel(row->name()); };
  // Decided once, at the call: one training that can be bought now is enough for no subscription.
  // Call again when levels or money have changed.
  const bool isWaiting =
      std::any_of(list.begin(), list.end(), isOpen) && !IsLevelUpCheckListType(type);
  if (isWaiting) CurrencyModel::Subscribe(money, action);
}
