/*
 * Rolls, locks and prices the random options of gear, passes what they give to the stats and works
 * out their chances. A throw runs through PlayDice, which checks that something can roll, takes
 * the dice and calls SetNewOption; that writes new stamps into the inventory record, clears the
 * old amounts from the stats, adds the new ones and saves. The stamps are the state that all this
 * shares; values, costs and chances are worked out from them and the tables at each call. Option
 * amounts and the set bonus enter the stats under different names, so each can be removed without
 * the other.
 */
#include "progression/gear/GearOptions.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/TextValue.h"
#include "engine/system/Format.h"
#include "framework/sound/SoundManager.h"
#include "game/items/CurrencyModel.h"
#include "game/items/GradeModel.h"
#include "game/items/RandomUtil.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "progression/gear/GearItems.h"
#include "progression/gear/GearSlots.h"
#include "progression/gear/StatText.h"
#include "tables/equipment/DB_EquipStatusView.h"
#include "tables/equipment/DB_EquipmentCommon.h"
#include "tables/equipment/DB_EquipmentOption.h"
#include "tables/equipment/DB_Option.h"
#include "tables/equipment/DB_OptionRate.h"
#include "tables/items/CurrencyType.h"

using Tandrel::RandomUtil;

namespace {

// An option of a higher grade is not rolled away without asking.
constexpr int lastCommonGrade = 4;
// With three of the four slots locked there is still one to roll, so prices are looked up for 0 to
// 3 locks.
constexpr int mostLocksSold = 3;

// "Ring1" becomes "Ring1_stamp". The worn stat goes under the bare item name, so without the
// suffix an option that raises the same stat would replace it.
std::string OriginOf(std::string_view identifier) {
  return std::string(identifier).append(GearOptions::STAMP_STRING);
}

bool IsFilled(const StampBoxInfo& stamp) { return !stamp.status.empty() && stamp.grade > 0; }

// 0 for an option, or a grade of it, that there no longer is.
float CoefficientOf(RowPtr<DB_Option> option, int grade) {
  // Grades count from 1 and the list from 0: grade 3 reads coefficient()[2], and with five
  // coefficients grade 6 gives 0.
  if (!option || grade < 1 || grade > static_cast<int>(option->coefficient().size())) return 0;
  return option->coefficient()[grade - 1];
}

template <class Row>
std::vector<RowPtr<Row>> GroupOf(std::string_view identifier) {
  const std::string& group = GearItems::GetEquipStatusView(identifier)->optionGroup();
  return Row::FindEntities([&](const Row& row) { return row.randomGroup() == group; });
}

template <class Row>
int64_t WeightOf(const std::vector<RowPtr<Row>>& rows) {
  int64_t weight = 0;
  for (const auto& row : rows) weight += row->weight();
  return weight;
}

// The slots that a throw would change.
std::vector<int> SlotsToRoll(std::string_view identifier, UserInfoInventoryItem& record) {
  std::vector<int> orders;
  for (int order = 0; order < GearOptions::GetOpenOptionCount(identifier); ++order) {
    // An open slot that was never rolled has no stamp and counts as one to roll, so the first
    // throw fills it.
    const StampBoxInfo* stamp = record.FindStamp(order);
    if (!stamp || !stamp->isLocked) orders.push_back(order);
  }
  return orders;
}

// PlayDice asks this before it takes dice, and SetNewOption asks again because it can be called
// alone. GetRandomOption draws from both tables, so the group needs weight in each.
bool CanRoll(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  const auto item = GearItems::GetEquipStatusView(identifier);
  return record && item && !SlotsToRoll(identifier, *record).empty() &&
         RandomUtil::GetTotalWeight<DB_Option>(item->optionGroup()) > 0 &&
         RandomUtil::GetTotalWeight<DB_OptionRate>(item->optionGroup()) > 0;
}

}  // namespace

// --- The slots ---

int GearOptions::GetOpenOptionCount(std::string_view identifier) {
  // Tries the limits in order and stops at the first that the item's level does not reach, which
  // relies on them rising with num. With limits at levels 10, 20, 30 and 40, an item at level 25
  // fails the third and has 2 open slots.
  const auto record = GearItems::InventoryMap().Get(identifier);
  if (!record) return 0;
  for (int num = 1; num <= optionCount; ++num) {
    // A 0 stands between grade and slot number: grade 3, slot 2 gives EquipOptionLimit302.
    const std::string name =
        Format("EquipOptionLimit{0}0{1}", GearItems::GetGrade(identifier), num);
    const auto row = DB_EquipmentOption::GetEntity(name);
    if (!row) {
      Log::Error("there is no row " + name);
      // One missing row closes all slots, even those whose limits were already met.
      return 0;
    }
    if (record->level < row->level()) return num - 1;
  }
  return optionCount;
}

int GearOptions::GetOptionOpenLevel(int grade, int num) {
  return DB_EquipmentOption::FindEntity([&](const DB_EquipmentOption& row) {
           return row.grade() == grade && row.optionOpen() == num;
         })
      ->level();
}

// A stamped slot counts as open whatever the item's level; one without a stamp carries only isOpen
// and defaults.
GearOptions::OptionInfos GearOptions::GetOptionInfo(std::string_view identifier) {
  OptionInfos infos;
  const auto record = GearItems::InventoryMap().Get(identifier);
  const auto item = GearItems::GetEquipStatusView(identifier);
  if (!record || !item) return infos;
  const int open = GetOpenOptionCount(identifier);
  for (int order = 0; order < optionCount; ++order) {
    const StampBoxInfo* stamp = record->FindStamp(order);
    if (stamp)
      infos[order] = {stamp->status, GetOptionValue(*item, stamp->status, stamp->grade),
                      stamp->grade, stamp->isLocked, true};
    else
      infos[order].isOpen = order < open;
  }
  return infos;
}

// at() throws std::out_of_range for an order outside 0 to 3, and so do the getters built on this.
GearOptions::OptionInfo GearOptions::GetOptionInfo(std::string_view identifier, int order) {
  return GetOptionInfo(identifier).at(order);
}

std::string GearOptions::GetOptionInfoStatus(std::string_view identifier, int order) {
  return GetOptionInfo(identifier, order).statusName;
}

std::string GearOptions::GetOptionInfoStatusName(std::string_view identifier, int order) {
  return StatusConnector::GetStatusLocalName(GetOptionInfoStatus(identifier, order));
}

std::string GearOptions::GetOptionInfoStatusValue(std::string_view identifier, int order) {
  const OptionInfo info = GetOptionInfo(identifier, order);
  return StatAmount(info.statusName, info.value);
}

E_DisplayType GearOptions::GetOptionInfoStatusType(std::string_view identifier, int order) {
  return StatusConnector::GetStatusDisplayType(GetOptionInfoStatus(identifier, order));
}

// A row is named by group and stat together, so one stat can have different coefficients in
// different groups. A missing row or grade gives 0.
double GearOptions::GetOptionValue(const DB_EquipStatusView& item, std::string_view status,
                                   int grade) {
  return CoefficientOf(GetOption(item.optionGroup() + std::string(status)), grade);
}

// --- Locks ---

bool GearOptions::SetOptionLock(std::string_view identifier, int order, bool isLock) {
  // Does not save; that is left to the caller. False means that the slot is now unlocked or that
  // the request was refused: no record, a closed slot or one without a stamp.
  const auto record = GearItems::InventoryMap().Get(identifier);
  if (!record) return false;
  if (order < 0 || order >= GetOpenOptionCount(identifier)) {
    Log::Error("option " + std::to_string(order) + " of " + std::string(identifier) +
               " is not open");
    return false;
  }
  StampBoxInfo* stamp = record->FindStamp(order);
  if (!stamp) return false;
  if (isLock) SoundManager::Instance().PlaySfx("Btn_Lock");
  return stamp->isLocked = isLock;
}

// Reads the present state and asks for the opposite. An order outside 0 to 3 throws here, before
// the other overload can refuse it; a closed slot within the range comes back as false.
bool GearOptions::SetOptionLock(std::string_view identifier, int order) {
  const bool isLocked =
      SetOptionLock(identifier, order, !GetOptionInfo(identifier, order).isLocked);
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Low);
  return isLocked;
}

int GearOptions::GetLockedOptionCount(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  if (!record) return 0;
  return static_cast<int>(std::count_if(record->stampList.begin(), record->stampList.end(),
                                        [](const StampBoxInfo& stamp) { return stamp.isLocked; }));
}

// --- Dice ---

int64_t GearOptions::GetOptionCost(int lockCount) {
  // 0 stands for "no price", not for a free throw: PlayDice refuses any cost below 1. Two locks
  // read the row OptionRerollCost2.
  if (lockCount < 0 || lockCount > mostLocksSold) return 0;
  const auto row = DB_EquipmentCommon::GetEntity(Format("OptionRerollCost{0}", lockCount));
  if (row) return static_cast<int64_t>(row->value());
  Log::Error("dice have no price with " + std::to_string(lockCount) + " options locked");
  return 0;
}

int64_t GearOptions::GetOptionTotalCost(std::string_view identifier) {
  return GetOptionCost(GetLockedOptionCount(identifier));
}

// The order matters: the roll is checked and priced before dice are spent, and nothing is rolled
// unless Spend succeeds.
bool GearOptions::PlayDice(std::string_view identifier) {
  if (!CanRoll(identifier)) return false;
  const int64_t cost = GetOptionTotalCost(identifier);
  if (cost < 1 || !CurrencyModel::Spend(CurrencyType::Dice, cost, "Equip_DicePlay", false))
    return false;
  SetNewOption(identifier);
  SoundManager::Instance().PlaySfx("Sfx_Option_Change");
  return true;
}

bool GearOptions::SetNewOption(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  if (!record) {
    Log::Error("the player never had \"" + std::string(identifier) + "\"");
    return false;
  }
  if (!CanRoll(identifier)) {
    Log::Error(std::string(identifier) + " has no option to roll");
    return false;
  }
  // The list is complete before the first SetStamp, so writing stamps does not disturb the walk.
  // Each slot draws on its own, and two may get the same stat.
  for (const int order : SlotsToRoll(identifier, *record)) {
    StampBoxInfo stamp(order);
    std::tie(stamp.status, stamp.grade) = GetRandomOption(GetOptionGroupType(identifier));
    record->SetStamp(order, stamp, "Roll");
  }
  // The old amounts must go first: when a slot changes to another stat, SetOptionStatus writes
  // only the new one, and the old stat would keep its amount.
  RemoveOptionStatus(identifier);
  SetOptionStatus(identifier);
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::High);
  return true;
}

// Two separate draws with the same group name: the stat from DB_Option and the grade, as text,
// from DB_OptionRate. GetOptionRate multiplies the two chances because neither draw depends on the
// other.
std::pair<std::string, int> GearOptions::GetRandomOption(std::string_view randomGroup) {
  const std::string status = RandomUtil::GetRandomResult<DB_Option>(randomGroup);
  int grade = 0;
  FromText(RandomUtil::GetRandomResult<DB_OptionRate>(randomGroup), grade);
  return {status, grade};
}

bool GearOptions::CheckDiceStop(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  return record && std::any_of(record->stampList.begin(), record->stampList.end(),
                               [](const StampBoxInfo& stamp) {
                                 return stamp.grade > lastCommonGrade && !stamp.isLocked;
                               });
}

// --- What they give to the hero's stats ---

bool GearOptions::IsOpitonBonusOn(std::string_view identifier) {
  // A slot without a stamp counts as grade 0, so with a rank of 1 or more all four must be rolled.
  // At rank 4, grades 5, 4, 4 and 3 fail on the last: a high grade does not make up for a low one.
  const auto record = GearItems::InventoryMap().Get(identifier);
  const auto item = GearItems::GetEquipStatusView(identifier);
  if (!record || !item || item->optionGroup().empty()) return false;
  for (int order = 0; order < optionCount; ++order) {
    const StampBoxInfo* stamp = record->FindStamp(order);
    if ((stamp ? stamp->grade : 0) < item->optionBonusRank()) return false;
  }
  return true;
}

// A roll can complete the set or break it, so the bonus is either set or taken away here. It goes
// under the bare identifier, which RemoveOptionStatus does not touch.
void GearOptions::SetOptionStatus(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  const auto item = GearItems::GetEquipStatusView(identifier);
  if (!record || !item) return;
  const auto& stats = StatusConnector::Instance()->statusMap;
  if (const std::string& bonus = item->optionBonusStatus(); !bonus.empty()) {
    if (IsOpitonBonusOn(identifier))
      stats.Get(bonus)->SetStatusItem(identifier, item->optionBonusValue());
    else
      stats.Get(bonus)->RemoveStatusItem(identifier);
  }
  if (GearSlots::IsCheckEquipped(identifier)) SetWornOptions(identifier);
}

// A stat keeps one amount per origin name, so slots that share a stat have to be added up first:
// 0.5 and 0.25 on the same stat become one entry of 0.75.
OrderedMap<double> GearOptions::WhileWorn(std::string_view identifier) {
  OrderedMap<double> sums;
  const auto record = GearItems::InventoryMap().Get(identifier);
  const auto item = GearItems::GetEquipStatusView(identifier);
  if (!record || !item) return sums;
  for (const StampBoxInfo& stamp : record->stampList)
    if (IsFilled(stamp)) sums[stamp.status] += GetOptionValue(*item, stamp.status, stamp.grade);
  return sums;
}

// Leaves it to the caller whether the item counts as worn. It clears nothing, so after a change of
// stamps RemoveOptionStatus has to run first. An option without a stat is logged and the rest are
// still set.
void GearOptions::SetWornOptions(std::string_view identifier) {
  const auto& stats = StatusConnector::Instance()->statusMap;
  for (const auto& [status, sum] : WhileWorn(identifier))
    if (const auto stat = stats.Get(status))
      stat->SetStatusItem(OriginOf(identifier), sum);
    else
      Log::Error("an option of " + std::string(identifier) + " raises no stat: " + status);
}

// Goes through the stats of all option rows, not the item's stamps: SetNewOption has already
// overwritten those, so the record no longer tells which stats they raised.
void GearOptions::RemoveOptionStatus(std::string_view identifier) {
  const std::string origin = OriginOf(identifier);
  const auto& stats = StatusConnector::Instance()->statusMap;
  for (const auto& option : DB_Option::FindEntities())
    if (const auto stat = stats.Get(option->resultKey())) stat->RemoveStatusItem(origin);
}

// --- What screens tell about them ---

std::string GearOptions::GetOptionGroupType(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->optionGroup();
}

std::string GearOptions::GetOptionBonusStatus(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->optionBonusStatus();
}

int GearOptions::GetOptionBonusStatusRank(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->optionBonusRank();
}

std::string GearOptions::GetOptionBonusStatusRankTag(std::string_view identifier) {
  return GradeModel::GetOptionName(GetOptionBonusStatusRank(identifier));
}

std::string GearOptions::GetOptionBonusStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(GetOptionBonusStatus(identifier));
}

std::string GearOptions::GetOptionBonusStatusValue(std::string_view identifier) {
  return StatAmount(GetOptionBonusStatus(identifier),
                    GearItems::GetEquipStatusView(identifier)->optionBonusValue());
}

E_DisplayType GearOptions::GetBonusStatusType(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(GetOptionBonusStatus(identifier));
}

// Null for a name without a row. GetOptionValue turns that into 0, while GetOptionStatus and
// GetOptionRate need the row to exist.
RowPtr<DB_Option> GearOptions::GetOption(std::string_view name) {
  return DB_Option::GetEntity(name);
}

std::string GearOptions::GetOptionStatus(std::string_view name) {
  return GetOption(name)->resultKey();
}

std::string GearOptions::GetOptionStatusName(std::string_view name) {
  return StatusConnector::GetStatusLocalName(GetOptionStatus(name));
}

std::string GearOptions::GetOptionStatusValue(std::string_view name, int grade) {
  return StatAmount(GetOptionStatus(name), CoefficientOf(GetOption(name), grade));
}

E_DisplayType GearOptions::GetOptionStatusDisplayType(std::string_view name) {
  return StatusConnector::GetStatusDisplayType(GetOptionStatus(name));
}

RowPtr<DB_OptionRate> GearOptions::GetOptionStatusRate(std::string_view name) {
  return DB_OptionRate::GetEntity(name);
}

std::vector<RowPtr<DB_Option>> GearOptions::GetOptionGroupList(std::string_view identifier) {
  return GroupOf<DB_Option>(identifier);
}

int GearOptions::GetOptionGroupCount(std::string_view identifier) {
  return static_cast<int>(GetOptionGroupList(identifier).size());
}

int64_t GearOptions::GetOptionGroupTotalWeight(std::string_view identifier) {
  return WeightOf(GetOptionGroupList(identifier));
}

std::vector<RowPtr<DB_OptionRate>> GearOptions::GetOptionRateGroupList(
    std::string_view identifier) {
  return GroupOf<DB_OptionRate>(identifier);
}

int GearOptions::GetOptionRateGuoupCount(std::string_view identifier) {
  return static_cast<int>(GetOptionRateGroupList(identifier).size());
}

int64_t GearOptions::GetOptionRateGroupTotalWeight(std::string_view identifier) {
  return WeightOf(GetOptionRateGroupList(identifier));
}

// The grade is compared as text, since resultKey is the text that GetRandomOption converts. The
// chance is the row's share of the group: with weights 70, 25 and 5, the last grade has 5 / 100 =
// 0.05. A grade without a row gives 0.
double GearOptions::GetOptionRateGroupGradeRate(std::string_view identifier, int grade) {
  const auto rates = GetOptionRateGroupList(identifier);
  for (const auto& rate : rates)
    if (rate->resultKey() == std::to_string(grade))
      return static_cast<double>(rate->weight()) / static_cast<double>(WeightOf(rates));
  return 0;
}

int GearOptions::GetOptionGroupTotalCount(std::string_view identifier) {
  return GetOptionGroupCount(identifier) * GetOptionRateGuoupCount(identifier);
}

// The denominator for a pair: option weight times grade weight, divided by this, equals the chance
// from GetOptionRate.
int64_t GearOptions::GetOptionTotalWeight(std::string_view identifier) {
  return GetOptionGroupTotalWeight(identifier) * GetOptionRateGroupTotalWeight(identifier);
}

// The chance that one roll gives this option at this grade. A grade chance of 0.05 and an option
// weighing 10 out of 200 make 0.05 * 10 / 200 = 0.0025. The option must come from the item's own
// group for the total to fit.
double GearOptions::GetOptionRate(std::string_view equipId, int grade,
                                  std::string_view optionName) {
  return GetOptionRateGroupGradeRate(equipId, grade) *
         static_cast<double>(GetOption(optionName)->weight()) /
         static_cast<double>(GetOptionGroupTotalWeight(equipId));
}

std::string GearOptions::GetOptionRateString(std::string_view equipId, int grade,
                                             std::string_view optionName) {
  return Tandrel::NumberDisplay::GetString(GetOptionRate(equipId, grade, optionName),
                                           E_DisplayType::FourthPercentage);
}
