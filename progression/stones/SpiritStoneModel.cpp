/*
 * Joins the table rows of spirit stones with the player's inventory and equipment, and answers
 * what screens ask about them. Nearly all state lives elsewhere: EquipmentModel and InventoryModel
 * hold levels and slots, StatusConnector holds the stats. Putting a stone on or off first checks
 * the request, then writes the slot, and last tells the battle's spawner which slot changed. The
 * texts are worked out from the table row and the current level at each call.
 */
#include "progression/stones/SpiritStoneModel.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "battle/spawners/CharacterSpawner.h"
#include "engine/core/TextValue.h"
#include "engine/system/Format.h"
#include "game/items/InventoryModel.h"
#include "game/items/NewMarks.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/gear/StatText.h"
#include "progression/hero/BattlePowerSum.h"
#include "tables/skills/DB_SkillModeChange.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tables/skills/DB_SpiritStoneCommon.h"

using Tandrel::GameManager;
using Tandrel::NumberDisplay;

namespace {

constexpr int slotCount = 6;
// Of the places in a description, one for each hit.
constexpr int firstHitPlace = 11, lastHitPlace = 20;

// Relies on the six slots following one another in EquippedType: order 0 is SpiritStone1 and order
// 5 is the fifth value after it.
EquippedType SlotAt(int order) {
  return static_cast<EquippedType>(static_cast<int>(EquippedType::SpiritStone1) + order);
}

// Tries the slots from order 0 upwards, so the lowest free one is taken. Empty when all six are in
// use.
std::optional<EquippedType> FindEmptySlot() {
  for (int order = 0; order < slotCount; ++order)
    if (!EquipmentModel::IsEquippedEquipment(SlotAt(order))) return SlotAt(order);
  return std::nullopt;
}

// The pet throws what is in the slots now.
void ChangePet(EquippedType slot) {
  if (!GameManager::isBattleScene()) return;
  if (const auto spawner = GameManager::Instance().CharacterSpawner())
    spawner->ChangeSpiritStone(static_cast<int>(slot));
}

}  // namespace

void SpiritStoneModel::SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector) {
  EquipmentModel::SetStatus(userInfoModel, statusConnector, InventoryType::SpiritStone);
}

// --- What there is ---

RowPtr<DB_SpiritStone> SpiritStoneModel::Get(int index) { return DB_SpiritStone::GetEntity(index); }

RowPtr<DB_SpiritStone> SpiritStoneModel::Get(std::string_view identifier) {
  return DB_SpiritStone::GetEntity(identifier);
}

std::vector<RowPtr<DB_SpiritStone>> SpiritStoneModel::GetList() {
  // The null filter lets every row through. Only the order is asked for, lowest rank first.
  return DB_SpiritStone::FindEntities(
      nullptr, [](const auto& a, const auto& b) { return a.rank() < b.rank(); });
}

int SpiritStoneModel::count() { return DB_SpiritStone::CountEntities(); }
std::string SpiritStoneModel::GetName(int index) { return Get(index)->name(); }
std::string SpiritStoneModel::GetName(std::string_view identifier) {
  return Get(identifier)->name();
}
float SpiritStoneModel::GetCoolTime(std::string_view identifier) {
  return Get(identifier)->coolTime();
}

AttributeType SpiritStoneModel::GetType(std::string_view identifier) {
  // A text that does not parse as an attribute gives None instead of failing.
  return EnumParse<AttributeType>(Get(identifier)->attributeType()).value_or(AttributeType::None);
}

std::vector<std::string> SpiritStoneModel::GetTagList(std::string_view identifier) {
  std::vector<std::string> tags;
  // The column may hold several attributes with '|' between them. Each one must have a row in
  // DB_DataAttribute, since its title is read without a check.
  for (const auto tag : SplitList(Get(identifier)->attributeType(), '|'))
    tags.push_back(
        Tandrel::StringUtil::GetString(DB_DataAttribute::GetEntity(tag)->titleLocalizationKey()));
  return tags;
}

int SpiritStoneModel::mergeCost() {
  return static_cast<int>(DB_SpiritStoneCommon::Need<"MergeCount">().value());
}

// --- What the player has ---

RecordPtr<UserInfoInventoryItem> SpiritStoneModel::GetInfo(std::string_view identifier) {
  return InventoryModel::GetMyItemInfo(identifier);
}

RecordList<UserInfoInventoryItem> SpiritStoneModel::GetInventoryItems() {
  return InventoryModel::GetInventoryItems(InventoryType::SpiritStone);
}

RecordList<UserInfoInventoryItem> SpiritStoneModel::GetStrongestPowerList(InventoryType kind) {
  auto list = InventoryModel::GetInventoryItems(kind);
  // The inventory can hold records below level 1, which do not count as owned here.
  std::erase_if(list, [](const auto& record) { return record->level < 1; });
  const auto strength = [](const auto& record) {
    const auto stone = EquipmentModel::GetEquipmentView(record->identifier);
    // Tuples compare from left to right, so a later value matters only when all before it are
    // equal. With the same power, a stone of grade 3 at level 1 comes before one of grade 2 at
    // level 50.
    return std::tuple(BattlePowerSum::PowerOfStone(record->identifier), stone->grade(),
                      record->level, stone->rank());
  };
  // Comparing with > puts the strongest first, and the stable sort leaves full ties in inventory
  // order.
  std::stable_sort(list.begin(), list.end(),
                   [&](const auto& a, const auto& b) { return strength(a) > strength(b); });
  return list;
}

bool SpiritStoneModel::CanLevelUp(std::string_view identifier, const CountListener& listener) {
  // The check for being open comes first, so while stones are closed the listener is not handed on
  // at all.
  return EquipmentModel::IsOpen(InventoryType::SpiritStone) &&
         EquipmentModel::CanLevelUp(identifier, listener);
}

void SpiritStoneModel::SetSubscribeList(const CountListener& listener) {
  EquipmentModel::SetSubscribeList(EquippedType::SpiritStone_Flag, listener);
}

void SpiritStoneModel::SetUnSubscribeList(const CountListener& listener) {
  EquipmentModel::SetUnSubscribeList(EquippedType::SpiritStone_Flag, listener);
}

void SpiritStoneModel::TurnOffNew() { NewMarks::TurnOff(GetList()); }

// --- The six slots ---

RecordPtr<UserInfoInventoryItem> SpiritStoneModel::GetEquippedSpritStoneInfoByOrder(int order) {
  // Goes by way of the identifier in the slot to the inventory record, so callers get the level of
  // the stone too and not just its name.
  return InventoryModel::InventoryMap().Get(EquipmentModel::GetNowEquip(SlotAt(order)));
}

bool SpiritStoneModel::HasEmptySlot() { return FindEmptySlot().has_value(); }

// Puts the stone into the given slot whatever that slot holds now. A stone below level 1 is
// refused before anything is taken off, so a failed call leaves the slot as it was.
bool SpiritStoneModel::SetEquip(EquippedType slot, std::string_view identifier) {
  GameManager::Instance().ReadyBattlePower();
  if (EquipmentModel::GetEquipLevel(identifier) < 1) return false;
  EquipmentModel::UnEquip(slot);
  EquipmentModel::SetUserInfoEquipment(slot, identifier);
  ChangePet(slot);
  return true;
}

// Works as a switch for one button: a worn stone comes off, another goes on. With slots 0 and 1
// taken, a new stone goes to order 2.
bool SpiritStoneModel::SetEquip(std::string_view identifier) {
  GameManager::Instance().ReadyBattlePower();
  // Taking off comes before the checks for a free slot and a level, because it needs neither and
  // must work with all slots full.
  if (const auto slot = EquipmentModel::IsEquipped(identifier)) {
    EquipmentModel::UnEquip(*slot);
    ChangePet(*slot);
    return true;
  }
  const auto slot = FindEmptySlot();
  if (!slot || EquipmentModel::GetEquipLevel(identifier) < 1) return false;
  EquipmentModel::SetUserInfoEquipment(*slot, identifier);
  ChangePet(*slot);
  return true;
}

// Refuses a stone that is worn in whichever slot, so this call never moves one from slot to slot.
// The level check keeps out stones that the player does not own.
bool SpiritStoneModel::SetEquip(std::string_view identifier, EquippedType slot) {
  if (EquipmentModel::IsEquipped(identifier) || EquipmentModel::GetEquipLevel(identifier) < 1)
    return false;
  InventoryModel::SetEquipItem(identifier, slot);
  ChangePet(slot);
  return true;
}

// --- What screens tell about them ---

std::string SpiritStoneModel::GetSkillInfo(std::string_view identifier) {
  const auto stone = Get(identifier);
  const auto percent = [](double share) {
    return NumberDisplay::GetString(share, E_DisplayType::SecondPercentage);
  };
  // One that he does not have tells what it does at first.
  const int level = std::max(EquipmentModel::GetEquipLevel(identifier), 1);
  // Level 1 gives the base and each further level adds one increase. A base of 2 with an increase
  // of 0.5 gives 3 at level 3.
  const double damage =
      stone->attackDamageBase() + stone->attackDamageIncrease() * static_cast<float>(level - 1);
  const auto& shares = stone->damageRatio();
  const double sum = std::accumulate(shares.begin(), shares.end(), 0.0);

  std::string text = Tandrel::StringUtil::GetString(stone->explainLocalizationKey());
  // A stone without shares shows its whole damage. With damage 3 and shares 0.5 and 0.25, {0} gets
  // 2.25, {11} gets 1.5 and {12} gets 0.75, each as a percentage.
  FillPlace(text, 0, percent(sum == 0 ? damage : damage * sum));
  FillPlace(text, 1, shares.size());
  // Only a stone with a row in this table has a duration to show. For others the place is not
  // filled.
  if (const auto form = DB_SkillModeChange::GetEntity(identifier))
    FillPlace(text, 3, form->duration());
  // The time between two hits needs two delays. With fewer, place 21 is left alone.
  if (const auto& delays = stone->damageDelay(); delays.size() > 1)
    FillPlace(text, 21,
              NumberDisplay::GetString(delays[1] - delays[0], E_DisplayType::SecondFloat));
  // Stops at the last share or at place 20, whichever comes first, so an eleventh hit gets no
  // place of its own but still counts in {0} and {1}.
  for (size_t hit = 0; hit < shares.size() && firstHitPlace + hit <= lastHitPlace; ++hit)
    FillPlace(text, static_cast<int>(firstHitPlace + hit), percent(damage * shares[hit]));
  return text;
}

float SpiritStoneModel::GetOwnStatusValue(std::string_view identifier) {
  return GetOwnStatusValue(identifier, EquipmentModel::GetEquipLevel(identifier));
}

// Levels 0 and 1 both give the minimum, so a stone not yet owned shows what it would give at
// first. A minimum of 10 with an increase of 2 gives 16 at level 4.
float SpiritStoneModel::GetOwnStatusValue(std::string_view identifier, int64_t level) {
  const auto stone = Get(identifier);
  return stone->statusValueOwnMin() +
         stone->statusValueOwnIncrease() * static_cast<float>(std::max<int64_t>(level - 1, 0));
}

float SpiritStoneModel::GetOwnStatusTotalValue() {
  float total = 0;
  for (const auto& record : GetInventoryItems())
    if (record->level >= 1) total += GetOwnStatusValue(record->identifier);
  return total;
}

std::string SpiritStoneModel::GetOwnStatusLocalText(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(Get(identifier)->statusOwn());
}

E_DisplayType SpiritStoneModel::GetOwnStatusDisplayTytpe(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(Get(identifier)->statusOwn());
}

std::string SpiritStoneModel::GetOwnStatusInfo(std::string_view identifier) {
  return StatLine(Get(identifier)->statusOwn(), GetOwnStatusValue(identifier));
}

std::string SpiritStoneModel::GetOwnStatusInfo(std::string_view identifier, int64_t level) {
  return StatLine(Get(identifier)->statusOwn(), GetOwnStatusValue(identifier, level));
}

// Reads the totals from the stats themselves instead of adding up the inventory, so they show what
// the stats hold at that moment.
std::string SpiritStoneModel::GetOwnStatusTotalInfo() {
  std::string text;
  for (const std::string element : {"Fire", "Water", "Wind", "Electric"}) {
    // The name is put together from the element, such as
    // FireSpiritStoneAttackDamageSpiritStoneOwn. A stat of that name must exist for each element,
    // as the result is used without a check.
    const auto stat =
        StatusConnector::Instance()->GetStatus(element + "SpiritStoneAttackDamageSpiritStoneOwn");
    // The break stands before each line, so the text begins with one and can be added straight
    // after a heading.
    text += Format("\n{0} <color=#50f767>{1}</color>", stat->GetTitleString(),
                   NumberDisplay::ToStatusValueString(*stat));
  }
  return text;
}
