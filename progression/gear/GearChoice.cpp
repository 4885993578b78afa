/*
 * Ranks what the player owns and puts the best of it on. Weapons, armour, rings and necklaces go
 * one way: the list is cut down to items that no other outdoes in every stat, and those left are
 * compared by the battle power he would have with each. Skills and spirit stones go another: their
 * own models rank them, and as many as there are slots are taken from the top. The checks and the
 * setters share these two paths, so what a check reports as better is what a setter then puts on.
 * Nothing is cached, and every question is worked out again from the inventory.
 */
#include "progression/gear/GearChoice.h"

#include <algorithm>
#include <functional>
#include <map>
#include <tuple>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"

namespace {

// A stat that counts for each of the four elements is worth four.
constexpr std::string_view elementStats[] = {"AllElementAttackDamageEquipmentEquip",
                                             "AllElementResistanceEquipmentEquip"};
constexpr int elements = 4;

constexpr InventoryType gearKinds[] = {InventoryType::Weapon, InventoryType::Armor,
                                       InventoryType::Ring, InventoryType::Necklace};

// A limit on the passes over the gear. Each change of one kind can alter which item is best of
// another, so without a limit two kinds could go on changing each other.
constexpr int rounds = 4;

bool IsGear(InventoryType kind) {
  return std::find(std::begin(gearKinds), std::end(gearKinds), kind) != std::end(gearKinds);
}

// The sort is stable, so items of equal power stay in the order in which they came. The power is
// worked out anew for each comparison, not kept.
void SortByPower(RecordList<UserInfoInventoryItem>& list) {
  std::ranges::stable_sort(list, std::greater(), [](const auto& record) {
    return GearChoice::CalcEquipmentPower(record->identifier);
  });
}

// As many of the strongest skills or stones as there are slots for them.
RecordList<UserInfoInventoryItem> BestForSlots(InventoryType kind) {
  const bool isSkill = kind == InventoryType::Skill;
  auto strongest = isSkill ? SkillModel::GetStrongestPowerList(kind)
                           : SpiritStoneModel::GetStrongestPowerList(kind);
  // Both ends count, hence the 1: if the highest order is Skill3, then Skill3 - Skill1 + 1 gives
  // three slots. This needs the skill slots to follow each other in the enum, as FillSlots does
  // when it counts up from the first.
  const int slots = isSkill ? static_cast<int>(SkillModel::GetMaxSkillOrder()) -
                                  static_cast<int>(EquippedType::Skill1) + 1
                            : SavedInventory::SPIRITSTONE_LENGTH;
  // The smaller of the two, since resizing to more than there is would append empty records, which
  // FillSlots would then dereference.
  strongest.resize(std::min<size_t>(strongest.size(), slots));
  return strongest;
}

bool IsWorn(const RecordPtr<UserInfoInventoryItem>& record) {
  return GearSlots::IsEquippedEquipment(record->identifier);
}

// One by one, unless he wears them all, in whatever order.
template <class Model>
void FillSlots(InventoryType kind, EquippedType first) {
  // An empty list counts as all worn, so with nothing owned no slot is touched.
  const auto best = BestForSlots(kind);
  if (std::ranges::all_of(best, IsWorn)) return;
  for (size_t i = 0; i < best.size(); ++i)
    Model::SetEquip(static_cast<EquippedType>(static_cast<int>(first) + static_cast<int>(i)),
                    best[i]->identifier);
}

// All that an item gives while it is worn, by stat.
OrderedMap<double> Gifts(const UserInfoInventoryItem& record) {
  auto gifts = GearOptions::WhileWorn(record.identifier);
  // Added, not assigned: an option may give the same stat as the item itself, and then both count.
  gifts[GearStats::GetEquipStatus(record.identifier)] +=
      GearStats::GetEquipStatusValue(record.identifier);
  return gifts;
}

// True when the first gives at least as much of everything the second gives. A stat the first
// lacks counts against it; stats that only the first has are not looked at. Attack 10 and health 5
// cover attack 10 alone, but attack 12 alone does not cover attack 10 and health 5.
bool GivesAsMuch(const OrderedMap<double>& one, const OrderedMap<double>& other) {
  return std::ranges::all_of(other, [&](const auto& gift) {
    const double* same = one.Find(gift.first);
    return same && *same >= gift.second;
  });
}

// Those of a kind that can be his best, the highest first: none that another outdoes in every stat.
RecordList<UserInfoInventoryItem> Contenders(InventoryType kind) {
  RecordList<UserInfoInventoryItem> found;
  // Without options there is only one number to compare.
  std::map<std::string, std::pair<double, RecordPtr<UserInfoInventoryItem>>> plain;
  for (const auto& record : InventoryModel::GetInventoryItems(kind)) {
    if (record->level < 1) continue;
    // Stamped items can give several stats, so they skip the comparison by one number and are
    // weighed stat by stat below.
    if (!record->stampList.empty()) {
      found.push_back(record);
      continue;
    }
    // These are references into the map, so the assignment through them stores the new best. An
    // item of equal power does not replace the one found first.
    auto& [most, best] = plain[GearStats::GetEquipStatus(record->identifier)];
    const double power = GearChoice::CalcEquipmentPower(record->identifier);
    if (!best || power > most) std::tie(most, best) = std::pair(power, record);
  }
  for (const auto& [stat, best] : plain) found.push_back(best.second);
  if (found.size() < 2) return found;

  // Each item is held only against those kept before it, so the order matters: of two that give
  // exactly the same, the one sorted first stays.
  SortByPower(found);
  std::vector<OrderedMap<double>> kept;
  // The kept gifts are captured by reference because the algorithm may copy its predicate, and
  // every copy has to see the same list.
  std::erase_if(found, [&](const auto& record) {
    auto gifts = Gifts(*record);
    if (std::ranges::any_of(kept, [&](const auto& one) { return GivesAsMuch(one, gifts); }))
      return true;
    kept.push_back(std::move(gifts));
    return false;
  });
  return found;
}

}  // namespace

double GearChoice::CalcEquipmentPower(std::string_view identifier) {
  // Level 0 is not owned and is worth nothing, so its stats are not read.
  const int level = GearItems::GetEquipLevel(identifier);
  return level < 1 ? 0 : CalcEquipmentPower(identifier, level);
}

double GearChoice::CalcEquipmentPower(std::string_view identifier, int64_t level) {
  const std::string status = GearStats::GetEquipStatus(identifier);
  const bool isForAll =
      std::find(std::begin(elementStats), std::end(elementStats), status) != std::end(elementStats);
  // A value of 30 in one of the stats for all elements counts as 120, in any other stat as 30.
  return static_cast<double>(GearStats::GetEquipStatusValue(identifier, level)) *
         (isForAll ? elements : 1);
}

bool GearChoice::HasEquipItem(InventoryType kind) {
  return std::ranges::any_of(InventoryModel::GetInventoryItems(kind),
                             [](const auto& record) { return record->level >= 1; });
}

RecordPtr<UserInfoInventoryItem> GearChoice::GetStrongestPowerEquipment(InventoryType kind) {
  const auto contenders = Contenders(kind);
  // With one contender there is nothing to weigh, and the battle power need not be worked out.
  if (contenders.size() < 2) return contenders.empty() ? nullptr : contenders.front();
  RecordPtr<UserInfoInventoryItem> strongest;
  BigInteger most;
  for (const auto& record : contenders) {
    const BigInteger power = GearStats::PowerWith(record->identifier);
    // The first is taken whatever its power, even 0. After that only a higher one wins, so a tie
    // goes to the contender that stands earlier.
    if (strongest && power <= most) continue;
    strongest = record;
    most = power;
  }
  return strongest;
}

RecordPtr<UserInfoInventoryItem> GearChoice::GetStrongestPowerEquipment(
    std::string_view identifier) {
  return GetStrongestPowerEquipment(GearItems::GetInventoryItemType(identifier));
}

RecordList<UserInfoInventoryItem> GearChoice::GetStrongestPowerList(InventoryType kind) {
  // A copy of the list, so that removing and sorting leave the inventory as it is.
  auto list = InventoryModel::GetInventoryItems(kind);
  std::erase_if(list, [](const auto& record) { return record->level < 1; });
  SortByPower(list);
  return list;
}

bool GearChoice::IsStrongestPowerEquipment(InventoryType kind, std::string_view identifier) {
  const auto strongest = GetStrongestPowerEquipment(kind);
  return strongest && strongest->identifier == identifier;
}

bool GearChoice::IsStrongestPowerEquipment(std::string_view identifier) {
  return IsStrongestPowerEquipment(GearItems::GetInventoryItemType(identifier), identifier);
}

bool GearChoice::CheckStrongEquipmentEquip(InventoryType kind) {
  const auto strongest = GetStrongestPowerEquipment(kind);
  return strongest && !GearSlots::IsEquippedEquipment(strongest->identifier);
}

// Slots of skills and stones answer false here; WearsBest is what looks at those.
bool GearChoice::CheckStrongEquipmentEquip(EquippedType slot) {
  const InventoryType kind = GearItems::GetKind(slot);
  return IsGear(kind) && CheckStrongEquipmentEquip(kind);
}

// Kinds that are still closed do not count. SetStrongestEquipment would refuse them, and the
// rounds below would repeat for nothing.
bool GearChoice::CheckStrongEquipmentEquip() {
  return std::any_of(std::begin(gearKinds), std::end(gearKinds), [](InventoryType kind) {
    return CheckStrongEquipmentEquip(kind) && GearItems::IsOpen(kind);
  });
}

bool GearChoice::WearsBest(std::string_view group) {
  if (group == "Equipment") return !CheckStrongEquipmentEquip();
  // A group that names no kind counts as wearing the best, and so does a kind of which he owns
  // nothing.
  const auto kind = EnumParse<InventoryType>(group);
  return !kind || std::ranges::all_of(BestForSlots(*kind), IsWorn);
}

void GearChoice::SetStrongestEquipment(InventoryType kind) {
  if (!GearItems::IsOpen(kind)) return;
  // For gear the check also makes sure that there is a strongest item, which the last line
  // dereferences without asking again.
  if (kind == InventoryType::Skill)
    FillSlots<SkillModel>(kind, EquippedType::Skill1);
  else if (kind == InventoryType::SpiritStone)
    FillSlots<SpiritStoneModel>(kind, EquippedType::SpiritStone1);
  else if (IsGear(kind) && CheckStrongEquipmentEquip(kind))
    GearSlots::SetEquip(GetStrongestPowerEquipment(kind)->identifier);
}

// The first round always runs; another follows only while some open kind still has a better item.
// If the new ring makes another weapon the best, the second round puts that weapon on. Skills and
// stones need one pass, and an unknown group does nothing.
void GearChoice::SetStrongestEquipmentAll(std::string_view group) {
  // What is best of one kind can hang on what he wears of the others.
  if (group == "Equipment")
    for (int round = 0; round < rounds && (round == 0 || CheckStrongEquipmentEquip()); ++round)
      for (const auto kind : {InventoryType::Weapon, InventoryType::Armor, InventoryType::Necklace,
                              InventoryType::Ring})
        SetStrongestEquipment(kind);
  if (group == "Skill") SetStrongestEquipment(InventoryType::Skill);
  if (group == "SpiritStone") SetStrongestEquipment(InventoryType::SpiritStone);
}
