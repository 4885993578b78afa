/*
 * Turns copies of an item into levels, and copies of a fully raised item into items of the next
 * rank. One routine works out how many levels the copies pay for without changing anything; the
 * red dots ask it whether there is a rise, and levelling up then carries out the same result.
 * Every change runs in a fixed order: the checks, the call for the battle power, the old values,
 * the payment, the gain, and the new values last. Doing it for a whole kind goes through the items
 * by rank and uses the single steps for each, so their rules hold there too.
 */
#include "progression/gear/GearLevels.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/GearStats.h"
#include "tables/common/DB_DataStatusFinal.h"
#include "tables/equipment/DB_EquipmentCommon.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/skills/DB_Skill.h"

namespace {

struct Report {
  InventoryType kind;
  E_Requirement counter;
};
// The counter that hears of levels gained, by kind. A kind without a row here is not counted.
constexpr Report levelReports[] = {
    {InventoryType::SpiritStone, E_Requirement::SpiritStoneLevelupAnyone},
    {InventoryType::Skill, E_Requirement::SkillLevelAnyone},
    {InventoryType::Weapon, E_Requirement::EquipmentLevelupCountWeaponAnyone},
    {InventoryType::Armor, E_Requirement::ArmorLevelupAnyone},
    {InventoryType::Necklace, E_Requirement::NecklaceLevelupAnyone},
};

// Logs an error when there is no record, so it is for items the player is expected to have. Those
// who only want to know look in the inventory map themselves.
RecordPtr<UserInfoInventoryItem> Find(std::string_view identifier) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  if (!record) Log::Error("the player never had \"" + std::string(identifier) + "\"");
  return record;
}

// The price grows evenly from level 1 up to a ceiling. With a minimum of 2, an increase of 3 and a
// maximum of 10, levels 1 to 4 cost 2, 5, 8 and 10, the last cut down from 11. At level 0 the
// formula gives one increase less than the minimum.
int64_t CostAt(const DB_EquipmentView& item, int64_t level) {
  return std::min(item.levelupCostMin() + item.levelupCostIncrease() * (level - 1),
                  item.levelupCostMax());
}

// What the copies pay for.
struct Rise {
  int levels = 0;
  int64_t copies = 0;
};
Rise GetRise(const UserInfoInventoryItem& record, const DB_EquipmentView& item) {
  Rise rise;
  // An item not yet owned cannot rise, however many copies are recorded.
  if (record.level < 1) return rise;
  // Buys level after level until the copies or the levels run out. At level 1 with 11 copies and
  // prices 2, 5 and 8, two levels cost 7; the third would bring the sum to 15, so the rise is 2
  // levels for 7 copies and 4 copies are left.
  while (record.level + rise.levels < item.levelMax()) {
    const int64_t cost = CostAt(item, record.level + rise.levels);
    if (record.value < rise.copies + cost) break;
    rise.copies += cost;
    ++rise.levels;
  }
  return rise;
}

// Summoned beasts are one family of skills, all transformations another.
bool IsSummon(const DB_EquipmentView& item) {
  return DB_Skill::GetEntity(item.name())->type() == SkillType::Summon;
}

bool IsOfFamily(const DB_EquipmentView& item, int skillType) {
  // The kind is tested first, so that items other than skills are not looked up in the skill
  // table. They belong to either family.
  return item.inventoryType() != InventoryType::Skill || IsSummon(item) == (skillType == 0);
}

void ShowBattlePower() { Tandrel::GameManager::Instance().ReadyBattlePower(); }

Ref<Tandrel::StatusInfo> StatOf(const DB_EquipmentView& item) {
  return StatusConnector::Instance()->GetStatus(item.statusOwn());
}

}  // namespace

// --- Prices and limits ---

int64_t GearLevels::mergeCost() {
  return static_cast<int64_t>(DB_EquipmentCommon::Need<"MergeCount">().value());
}

int64_t GearLevels::GetCostToLevelUp(std::string_view identifier, int64_t level) {
  // Level 0 is raised to 1, so an item not yet owned shows the price of the first step.
  return CostAt(*GearItems::GetEquipmentView(identifier), std::max<int64_t>(level, 1));
}

int64_t GearLevels::GetLevelUpRequireCount(std::string_view identifier, int64_t nowLevel) {
  return CostAt(*GearItems::GetEquipmentView(identifier), nowLevel);
}

bool GearLevels::IsMaxLevel(std::string_view identifier) {
  return IsMaxLevel(identifier, GearItems::GetEquipLevel(identifier));
}

bool GearLevels::IsMaxLevel(std::string_view identifier, int64_t nowLevel) {
  return nowLevel >= GearItems::GetMaxLevel(identifier);
}

// An item without a row is not at the highest rank.
bool GearLevels::IsMaxRank(std::string_view identifier) {
  const auto item = GearItems::GetEquipmentView(identifier);
  return item &&
         item->rank() == RequirementSystemSO::Instance()->levelMaxMap[item->inventoryType()];
}

std::string GearLevels::GetNextRankItem(std::string_view identifier) {
  const auto item = GearItems::GetEquipmentView(identifier);
  const bool isSkill = item->inventoryType() == InventoryType::Skill;
  for (const auto& next : GearItems::GetEquipmentItemList(item->inventoryType())) {
    // The list is sorted by rank, so the first match is the nearest. Skills may skip ranks, as the
    // two families share them: from a summon of rank 3 the next may be one of rank 5. Other kinds
    // need exactly one rank more, and a gap ends the chain.
    const bool isNext = isSkill ? next->rank() > item->rank() && IsSummon(*next) == IsSummon(*item)
                                : next->rank() == item->rank() + 1;
    if (isNext) return next->name();
  }
  return "";
}

// --- What can be done ---

bool GearLevels::CanLevelUp(std::string_view identifier) {
  // Unknown items are answered with false, without an error in the log.
  const auto* record = GearItems::InventoryMap().Find(identifier);
  const auto item = GearItems::GetEquipmentView(identifier);
  return record && item && GetRise(**record, *item).levels > 0;
}

bool GearLevels::CanLevelUp(std::string_view identifier, const GearItems::CountListener& listener) {
  const auto record = GearItems::InventoryMap().Get(identifier);
  // At the highest level the answer stays false whatever copies come in, so there is nothing left
  // to listen for.
  if (record && IsMaxLevel(identifier)) record->UnsubscribeChangeAction(listener);
  return CanLevelUp(identifier);
}

bool GearLevels::CheckLevelUp(std::string_view identifier, int64_t addLevel) {
  const auto record = Find(identifier);
  // At level 8 of 10, two more levels pass and three do not. The copies are compared with the
  // price of one level only, whatever number is asked for.
  return record && record->level >= 1 &&
         record->level + addLevel <= GearItems::GetMaxLevel(identifier) &&
         record->value >= GetCostToLevelUp(identifier, record->level);
}

bool GearLevels::CheckMerge(std::string_view identifier) {
  const auto record = Find(identifier);
  // A price below 1 rules merging out, as it does in Merge, which divides by it.
  return record && !IsMaxRank(identifier) && IsMaxLevel(identifier, record->level) &&
         mergeCost() >= 1 && record->value >= mergeCost();
}

bool GearLevels::CheckLevelUpAll(InventoryType kind, int skillType) {
  // Items he never had are passed over first, because both checks would log an error for each of
  // them.
  for (const auto& item : GearItems::GetEquipmentItemList(kind))
    if (GearItems::InventoryMap().Contains(item->name()) && IsOfFamily(*item, skillType) &&
        (CheckLevelUp(item->name(), 1) || CheckMerge(item->name())))
      return true;
  return false;
}

// --- Doing it ---

std::optional<EquipmentLevelUpResult> GearLevels::LevelUp(std::string_view identifier) {
  const auto record = Find(identifier);
  if (!record) return std::nullopt;
  const auto item = GearItems::GetEquipmentView(identifier);
  // Taken as plain numbers before anything changes: paying lowers the copies from which they were
  // worked out.
  const auto [levels, copies] = GetRise(*record, *item);
  if (levels == 0) return std::nullopt;

  ShowBattlePower();
  const auto stat = StatOf(*item);
  // Holds the old level, the new one and the old value of the stat, so it has to be filled before
  // the lines below change them.
  EquipmentLevelUpResult result{{{item->name(), record->level, record->level + levels}},
                                stat->statusFinal->name(),
                                stat->value};
  InventoryModel::AddInventoryItem(identifier, -copies, "Equip_LevelUp");
  record->AddLevel(levels, "LevelUp");
  // The stat follows the level, so it is set after the level has risen and read again only after
  // that.
  GearStats::SetStatus(*record);
  result.newValue = stat->value;
  for (const auto& [kind, counter] : levelReports)
    if (kind == item->inventoryType()) RequirementItemSO::Get(counter)->LogValue(levels);
  return result;
}

std::optional<EquipmentMergeResult> GearLevels::Merge(std::string_view identifier) {
  return Merge(identifier, mergeCost());
}

std::optional<EquipmentMergeResult> GearLevels::Merge(std::string_view identifier,
                                                      int64_t mergeCount) {
  const auto record = Find(identifier);
  // Refusing a count below 1 also keeps the division below from dividing by zero.
  if (!record || mergeCount < 1 || !IsMaxLevel(identifier, record->level)) return std::nullopt;
  const std::string next = GetNextRankItem(identifier);
  if (next.empty()) return std::nullopt;
  // Only whole groups merge. With 23 copies and groups of 5, four items are gained, 20 copies are
  // taken and 3 stay.
  const int64_t gained = record->value / mergeCount;
  // An item that is not released is not handed out, and the copies stay where they are.
  if (gained < 1 || !InventoryModel::IsValidItem(next)) return std::nullopt;

  ShowBattlePower();
  InventoryModel::AddInventoryItem(identifier, -gained * mergeCount, "Equip_Merge");
  InventoryModel::AddInventoryItem(next, gained, "Equip_Merge_Result");
  return EquipmentMergeResult{{record->identifier}, {{next, gained}}};
}

std::pair<EquipmentMergeResult, EquipmentLevelUpResult> GearLevels::LevelUpAll(InventoryType kind,
                                                                               int skillType) {
  std::pair<EquipmentMergeResult, EquipmentLevelUpResult> all;
  auto& [merged, levelled] = all;
  Ref<Tandrel::StatusInfo> stat;
  // By rank, so that what comes out of a merge has its turn after it.
  for (const auto& item : GearItems::GetEquipmentItemList(kind)) {
    // Looked up when its turn comes, not beforehand, so that a record added by a merge of a lower
    // rank is found.
    const auto record = GearItems::InventoryMap().Get(item->name());
    if (!record || !IsOfFamily(*item, skillType)) continue;
    // Read once, before the first rise, so that the original value is the one from before all of
    // them. The stat of the first item he has stands for the whole list in the result.
    if (!stat) {
      stat = StatOf(*item);
      levelled.ownStatus = stat->statusFinal->name();
      levelled.originalValue = levelled.newValue = stat->value;
    }
    if (const auto result = LevelUp(item->name()))
      levelled.strings.push_back(result->strings.front());
    // The level is read after the rise, so an item that has just reached the top can merge in the
    // same pass.
    if (record->level < item->levelMax() || GetNextRankItem(item->name()).empty()) continue;
    if (const auto result = Merge(item->name())) {
      merged.originals.push_back(item->name());
      // Added up, since two items can merge into the same next one: gains of 2 and 3 are shown as
      // 5.
      for (const auto& [next, gained] : result->newItems) merged.newItems[next] += gained;
    }
  }
  // A level gained means that the stat was found above, so it can be read here. If nothing rose,
  // the new value stays equal to the original.
  if (!levelled.strings.empty()) levelled.newValue = stat->value;
  return all;
}
