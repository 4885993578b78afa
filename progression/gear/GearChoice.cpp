#include "progression/gear/GearChoice.h"

#include <algorithm>

#include "game/items/InventoryModel.h"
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

bool IsGear(InventoryType kind) {
  return std::find(std::begin(gearKinds), std::end(gearKinds), kind) != std::end(gearKinds);
}

constexpr size_t slotCount = 6;

// The first six into the six slots, one by one.
template <class Model>
void FillSlots(InventoryType kind, EquippedType first) {
  const auto strongest = Model::GetStrongestPowerList(kind);
  for (size_t i = 0; i < std::min(strongest.size(), slotCount); ++i)
    Model::SetEquip(static_cast<EquippedType>(static_cast<int>(first) + static_cast<int>(i)),
                    strongest[i]->identifier);
}

}  // namespace

double GearChoice::CalcEquipmentPower(std::string_view identifier) {
  const int level = GearItems::GetEquipLevel(identifier);
  return level < 1 ? 0 : CalcEquipmentPower(identifier, level);
}

double GearChoice::CalcEquipmentPower(std::string_view identifier, int64_t level) {
  const std::string status = GearStats::GetEquipStatus(identifier);
  const bool isForAll =
      std::find(std::begin(elementStats), std::end(elementStats), status) != std::end(elementStats);
  return static_cast<double>(GearStats::GetEquipStatusValue(identifier, level)) *
         (isForAll ? elements : 1);
}

bool GearChoice::HasEquipItem(InventoryType kind) {
  return std::ranges::any_of(InventoryModel::GetInventoryItems(kind),
                             [](const auto& record) { return record->level >= 1; });
}

RecordPtr<UserInfoInventoryItem> GearChoice::GetStrongestPowerEquipment(InventoryType kind) {
  RecordPtr<UserInfoInventoryItem> strongest;
  double most = 0;
  for (const auto& record : InventoryModel::GetInventoryItems(kind)) {
    if (record->level < 1) continue;
    const double power = CalcEquipmentPower(record->identifier);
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
  auto list = InventoryModel::GetInventoryItems(kind);
  std::erase_if(list, [](const auto& record) { return record->level < 1; });
  std::stable_sort(list.begin(), list.end(), [](const auto& a, const auto& b) {
    return CalcEquipmentPower(a->identifier) > CalcEquipmentPower(b->identifier);
  });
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

bool GearChoice::CheckStrongEquipmentEquip(EquippedType slot) {
  const InventoryType kind = GearItems::GetKind(slot);
  return IsGear(kind) && CheckStrongEquipmentEquip(kind);
}

bool GearChoice::CheckStrongEquipmentEquip() {
  return std::any_of(std::begin(gearKinds), std::end(gearKinds), [](InventoryType kind) {
    return CheckStrongEquipmentEquip(kind) && GearItems::IsOpen(kind);
  });
}

void GearChoice::SetStrongestEquipment(InventoryType kind) {
  if (!GearItems::IsOpen(kind)) return;
  if (kind == InventoryType::Skill)
    FillSlots<SkillModel>(kind, EquippedType::Skill1);
  else if (kind == InventoryType::SpiritStone)
    FillSlots<SpiritStoneModel>(kind, EquippedType::SpiritStone1);
  else if (const auto strongest = IsGear(kind) ? GetStrongestPowerEquipment(kind) : nullptr)
    GearSlots::SetEquip(strongest->identifier);
}

void GearChoice::SetStrongestEquipmentAll(std::string_view group) {
  if (group == "Equipment")
    for (const auto kind : {InventoryType::Weapon, InventoryType::Armor, InventoryType::Necklace,
                            InventoryType::Ring})
      SetStrongestEquipment(kind);
  if (group == "Skill") SetStrongestEquipment(InventoryType::Skill);
  if (group == "SpiritStone") SetStrongestEquipment(InventoryType::SpiritStone);
}
