#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/IndexedMap.h"
#include "framework/saved/RecordPtr.h"
#include "game/items/EquippedType.h"
#include "game/save/records/UserEquipItem.h"

enum class InventoryType : int;

// What the player wears. See EquipmentModel.
class GearSlots {
 public:
  using SlotListener = UserEquipItem::Changed::Listener;

  static const IndexedMap<RecordPtr<UserEquipItem>>& EquippedMap();
  // Made when missing.
  static RecordPtr<UserEquipItem> GetEquip(EquippedType slot);
  // The item in it, or an empty text.
  static std::string GetNowEquip(EquippedType slot);
  static std::string GetEquipName(EquippedType slot) { return GetNowEquip(slot); }

  // The slot that holds the item: if (const auto slot = EquipmentModel::IsEquipped("Skill3")) ...
  static std::optional<EquippedType> IsEquipped(std::string_view identifier);
  static bool IsEquippedEquipment(std::string_view identifier);
  // Whether it holds anything.
  static bool IsEquippedEquipment(EquippedType slot);
  // Whether the item is in its own slot, or in that one.
  static bool IsCheckEquipped(std::string_view identifier);
  static bool IsCheckEquipped(EquippedType slot, std::string_view identifier);

  // False, and nothing changed, for what the player does not own.
  static bool SetEquip(EquippedType slot, std::string_view identifier);
  // Into its own slot: equipment, costumes and treasures. Skills and spirit stones have models of
  // their own, which know the six slots.
  static bool SetEquip(std::string_view identifier);
  // The step that all gear shares, once it is clear that it may go there. An item is in one slot at
  // a time: it leaves the one before.
  static RecordPtr<UserEquipItem> SetUserInfoEquipment(EquippedType slot,
                                                       std::string_view identifier);
  static void UnEquip(EquippedType slot);

  static void AddListener(EquippedType slot, const SlotListener& listener);
  static void RemoveListener(EquippedType slot, const SlotListener& listener);
  // The slot of that kind of equipment.
  static void AddUserInfoListener(InventoryType kind, const SlotListener& listener);
  static void RemoveUserInfoListener(InventoryType kind, const SlotListener& listener);
};
