/*
 * Puts gear into slots and takes it out, keeping stats and requirement counters in step. SetEquip
 * decides whether the item may go there; SetUserInfoEquipment then empties its old slot, fills the
 * new one, counts the event and has GearStats work out that kind again. The slots are saved
 * records reached through InventoryModel, and the stats read them back, so the records must change
 * first.
 */
#include "progression/gear/GearSlots.h"

#include "game/counters/RequirementItemSO.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPart.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/equipment/DB_EquipmentView.h"

namespace {

// Those of equipment, skills and spirit stones.
bool TakesGear(EquippedType slot) {
  return slot != EquippedType::None &&
         (static_cast<int>(slot) & static_cast<int>(EquippedType::Equipment_Flag));
}

void Count(E_Requirement requirement) { RequirementItemSO::Get(requirement)->LogValue(1); }

// Matches by name, so the kind must have a slot that is called the same.
EquippedType SlotOf(InventoryType kind) { return *EnumParse<EquippedType>(EnumName(kind)); }

}  // namespace

const IndexedMap<RecordPtr<UserEquipItem>>& GearSlots::EquippedMap() {
  return InventoryModel::equippedMap();
}

RecordPtr<UserEquipItem> GearSlots::GetEquip(EquippedType slot) {
  return InventoryModel::GetEquipItem(slot);
}

std::string GearSlots::GetNowEquip(EquippedType slot) {
  const auto record = EquippedMap().Get(EnumName(slot));
  // What only a newer version of the game knows lies in a slot that is empty here.
  return record && InventoryModel::Get(record->identifier) ? record->identifier : "";
}

std::optional<EquippedType> GearSlots::IsEquipped(std::string_view identifier) {
  const auto record = InventoryModel::GetUserInfoEquipment(identifier);
  // Empty as well when the record's type names no known slot; IsEquippedEquipment answers true for
  // any record.
  return record ? EnumParse<EquippedType>(record->type) : std::nullopt;
}

bool GearSlots::IsEquippedEquipment(std::string_view identifier) {
  return static_cast<bool>(InventoryModel::GetUserInfoEquipment(identifier));
}

bool GearSlots::IsEquippedEquipment(EquippedType slot) { return !GetNowEquip(slot).empty(); }

bool GearSlots::IsCheckEquipped(std::string_view identifier) {
  return IsCheckEquipped(GearItems::GetEquipmentType(identifier), identifier);
}

bool GearSlots::IsCheckEquipped(EquippedType slot, std::string_view identifier) {
  // GetNowEquip gives an empty text for an empty slot, so without the first test an empty
  // identifier would count as worn there.
  return !identifier.empty() && GetNowEquip(slot) == identifier;
}

bool GearSlots::SetEquip(EquippedType slot, std::string_view identifier) {
  // Other slots go straight to InventoryModel, without the level check, counters and stats below.
  if (!TakesGear(slot)) return InventoryModel::SetEquipItem(identifier, slot);
  if (GearItems::GetEquipLevel(identifier) < 1) return false;
  SetUserInfoEquipment(slot, identifier);
  return true;
}

bool GearSlots::SetEquip(std::string_view identifier) {
  const EquippedType slot = GearItems::GetEquipmentType(identifier);
  return slot != EquippedType::None && SetEquip(slot, identifier);
}

RecordPtr<UserEquipItem> GearSlots::SetUserInfoEquipment(EquippedType slot,
                                                         std::string_view identifier) {
  const auto record = GetEquip(slot);
  const auto item = GearItems::GetEquipmentView(identifier);
  // Looked up before the new slot is written, while the item is still in one place at most.
  // Putting it into the slot it already has removes nothing.
  if (const auto before = IsEquipped(identifier); before && before != slot)
    GetEquip(*before)->Remove();
  InventoryModel::SetEquipItem(identifier, slot);

  if (item->inventoryType() == InventoryType::Skill) {
    if (item->rank() == 1) Count(E_Requirement::SkillEquipSkill1);
    if (item->rank() == 5) Count(E_Requirement::SkillEquipSkill5);
  }
  Count(E_Requirement::EquipmentEquipAnyone);
  if (slot == EquippedType::Ring) Count(E_Requirement::RingEquipAnyone);
  // This sets amounts for what is worn now; taking away those of an item that leaves is done by
  // GearStats::SetRemoveEquipStatus.
  GearStats::SetStatus(item->inventoryType());
  return record;
}

void GearSlots::UnEquip(EquippedType slot) {
  // The name is kept because the record no longer holds it after Remove, and the kind is still
  // needed for the stats.
  const std::string item = GetNowEquip(slot);
  if (item.empty()) return;
  GetEquip(slot)->Remove();
  GearStats::SetStatus(GearItems::GetInventoryItemType(item));
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle);
}

void GearSlots::AddListener(EquippedType slot, const SlotListener& listener) {
  // GetEquip makes a missing record, so a listener can wait on a slot that was never filled.
  GetEquip(slot)->AddListener(listener);
}

void GearSlots::RemoveListener(EquippedType slot, const SlotListener& listener) {
  GetEquip(slot)->RemoveListener(listener);
}

void GearSlots::AddUserInfoListener(InventoryType kind, const SlotListener& listener) {
  AddListener(SlotOf(kind), listener);
}

void GearSlots::RemoveUserInfoListener(InventoryType kind, const SlotListener& listener) {
  RemoveListener(SlotOf(kind), listener);
}
