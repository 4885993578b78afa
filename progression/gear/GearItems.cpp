/*
 * Answers questions about gear by joining the rows of the tables with the player's inventory
 * records. The rows are sorted once into lists by kind and rank, which are kept until the tables
 * change; counts, names and released items are read from those lists. Items, kinds and slots are
 * translated into each other through enum names and enum ranges, so the order and the spelling of
 * the enumerators matter here. Levels and marks come from the inventory, where asking for a record
 * can create one.
 */
#include "progression/gear/GearItems.h"

#include <algorithm>
#include <map>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/items/NewMarks.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gear/GearSlots.h"
#include "tables/equipment/DB_EquipStatusView.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/treasures/DB_Treasure.h"

namespace {

// The lists are good for one generation of the tables. The -1 marks that none have been built yet.
struct ListsByKind {
  int generation = -1;
  std::map<InventoryType, GearItems::ItemList> lists;
};
PerRun<ListsByKind> byKind;

// Both ends are included, and the test relies on the slots between them standing together in the
// enum.
bool IsOneOf(EquippedType slot, EquippedType first, EquippedType last) {
  return slot >= first && slot <= last;
}

// Also a range of the enum: a kind placed between Weapon and CharacterCostume would count as
// having a table.
bool HasTable(InventoryType kind) {
  return kind >= InventoryType::Weapon && kind <= InventoryType::CharacterCostume;
}

}  // namespace

// --- What there is ---

const GearItems::ItemList& GearItems::DataMap() { return View<DB_EquipmentView>::Rows(); }

RowPtr<DB_EquipmentView> GearItems::GetEquipmentView(std::string_view identifier) {
  return View<DB_EquipmentView>::Find(identifier);
}

RowPtr<DB_EquipStatusView> GearItems::GetEquipStatusView(std::string_view identifier) {
  return View<DB_EquipStatusView>::Find(identifier);
}

const GearItems::ItemList& GearItems::GetEquipmentItemList(InventoryType kind) {
  // When the tables have changed, all the lists are made again at once. Clearing them ends every
  // reference handed out earlier, so callers should not keep one across a reload.
  if (byKind->generation != Table::Generation()) {
    byKind->lists.clear();
    for (const auto& item : DataMap()) byKind->lists[item->inventoryType()].push_back(item);
    // Stable, so rows of equal rank stay in the order of the table.
    for (auto& [type, list] : byKind->lists)
      std::stable_sort(list.begin(), list.end(),
                       [](const auto& a, const auto& b) { return a->rank() < b->rank(); });
    byKind->generation = Table::Generation();
  }
  // A kind without rows gets an empty list here, so there is always something to refer to.
  return byKind->lists[kind];
}

const GearItems::ItemList& GearItems::GetEquipmentItemList(EquippedType slot) {
  // Slots of skills and stones are sent to NONE as well, though GetKind knows them.
  const bool isEquipment = IsOneOf(slot, EquippedType::Weapon, EquippedType::Necklace);
  return GetEquipmentItemList(isEquipment ? GetKind(slot) : InventoryType::NONE);
}

std::vector<std::string> GearItems::GetEquipmentIDList(InventoryType kind) {
  std::vector<std::string> identifiers;
  for (const auto& item : GetEquipmentItemList(kind))
    if (InventoryModel::IsValidItem(item->name())) identifiers.push_back(item->name());
  return identifiers;
}

int GearItems::GetCount(InventoryType kind) {
  return HasTable(kind) ? static_cast<int>(GetEquipmentItemList(kind).size()) : 0;
}

// The index counts by rank from 0, and one outside the list throws.
std::string GearItems::GetName(InventoryType kind, int index) {
  return HasTable(kind) ? GetEquipmentItemList(kind).at(index)->name() : "";
}

std::string GearItems::GetTableName(std::string_view name) {
  if (name.empty()) {
    Log::Error("the table of an item without a name was asked for");
    return "";
  }
  const InventoryType kind = GetInventoryItemType(name);
  // Costumes have a name of their own; the others are put together, so a weapon's is
  // "EquipmentWeapon".
  if (kind == InventoryType::CharacterCostume) return "UserCostume";
  if (!HasTable(kind)) Log::Error("\"" + std::string(name) + "\" is no equipment");
  return "Equipment" + EnumName(kind);
}

// The item must have a row, since the row is read without a check.
int64_t GearItems::GetMaxLevel(std::string_view identifier) {
  return GetEquipmentView(identifier)->levelMax();
}

int GearItems::GetGrade(std::string_view identifier) {
  return InventoryModel::GetGrade(identifier);
}

int GearItems::GetGrade(EquippedType slot) {
  const std::string item = GearSlots::GetNowEquip(slot);
  return item.empty() ? 1 : GetGrade(item);
}

std::string GearItems::GetIcon(std::string_view identifier) {
  return InventoryModel::GetIcon(identifier);
}

std::string GearItems::GetIcon(EquippedType slot) { return GetIcon(GearSlots::GetNowEquip(slot)); }

InventoryType GearItems::GetInventoryItemType(std::string_view identifier) {
  return InventoryModel::GetInventoryItemType(identifier);
}

EquippedType GearItems::GetEquipmentType(std::string_view identifier) {
  if (identifier.empty()) {
    Log::Error("the slot of an item without a name was asked for");
    return EquippedType::None;
  }
  switch (const InventoryType kind = GetInventoryItemType(identifier)) {
    case InventoryType::SpiritStone:
      return EquippedType::SpiritStone_Flag;
    case InventoryType::Skill:
      return EquippedType::Skill_Flag;
    case InventoryType::Treasure:
      // Treasures are told apart by grade, counted up from the flag: grade 3 is the flag plus 3.
      return static_cast<EquippedType>(static_cast<int>(EquippedType::Treasure_Flag) +
                                       DB_Treasure::GetEntity(identifier)->grade());
    default:
      // Kind and slot are matched by their names, so Weapon finds Weapon, and renaming one
      // enumerator alone would break this. A kind without a table is refused even if a slot bears
      // its name.
      if (const auto slot = EnumParse<EquippedType>(EnumName(kind)); slot && HasTable(kind))
        return *slot;
      Log::Error("\"" + std::string(identifier) + "\" is no equipment");
      return EquippedType::None;
  }
}

// The way back from slot to kind, in which the number is lost: Skill1 and Skill6 both give Skill.
// The four gear slots go by name, and the result is dereferenced unchecked, so each slot from
// Weapon to Necklace needs a kind of the same name.
InventoryType GearItems::GetKind(EquippedType slot) {
  if (IsOneOf(slot, EquippedType::Skill_Flag, EquippedType::Skill6)) return InventoryType::Skill;
  if (IsOneOf(slot, EquippedType::SpiritStone_Flag, EquippedType::SpiritStone6))
    return InventoryType::SpiritStone;
  if (IsOneOf(slot, EquippedType::Weapon, EquippedType::Necklace))
    return *EnumParse<InventoryType>(EnumName(slot));
  return InventoryType::NONE;
}

// --- What the player has ---

bool GearItems::IsOpen(InventoryType kind) {
  // The gates bear the names of what they open; some kinds have none.
  return RequirementSystemSO::Instance()->IsOpen(GateName(EnumName(kind)));
}

const IndexedMap<RecordPtr<UserInfoInventoryItem>>& GearItems::InventoryMap() {
  return InventoryModel::InventoryMap();
}

RecordPtr<UserInfoInventoryItem> GearItems::GetEquipment(std::string_view identifier) {
  // Whatever already has a record is returned, gear or not; only then does the table decide
  // whether one may be made.
  if (const auto* known = InventoryMap().Find(identifier)) return *known;
  // A treasure has its count elsewhere, and an empty record here would hide it.
  if (!GetEquipmentView(identifier)) return nullptr;
  return InventoryModel::GetUserInfoInventoryItemToAdd(identifier);
}

int GearItems::GetEquipLevel(std::string_view identifier) {
  return static_cast<int>(InventoryModel::GetMyItemLevel(identifier));
}

int GearItems::GetEquipLevel(EquippedType slot) {
  return GetEquipLevel(GearSlots::GetNowEquip(slot));
}

// Asking for a mark goes through GetEquipment, so it can create the record. The name must be that
// of gear or of something already recorded, as the result is not checked for null. The three
// methods for marks below that take a name need the same.
bool GearItems::GetNew(std::string_view identifier) { return GetEquipment(identifier)->isNewItem; }

void GearItems::SetNew(std::string_view identifier, bool isNew) {
  GetEquipment(identifier)->SetNewItem(isNew);
}

void GearItems::TurnOffNew(InventoryType kind) { NewMarks::TurnOff(GetEquipmentItemList(kind)); }

bool GearItems::GetNewReal(std::string_view identifier) {
  return GetEquipment(identifier)->isNewItemReal;
}

void GearItems::SetNewReal(std::string_view identifier, bool isNew) {
  GetEquipment(identifier)->SetNewItemReal(isNew);
  auto& userInfo = SavedInventory::Instance();
  // Only clearing the mark takes the item off the saved list of new ones. The save is asked for
  // last, so that it covers both changes, and it is asked for even if the mark was already so.
  if (!isNew) userInfo.RemoveNew(identifier);
  userInfo.SaveToServer(SaveType::Inventory, SavePriority::Middle);
}
