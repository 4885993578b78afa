/*
 * Links a listener to the counts of gear items and tells whether any item can gain a level. Calls
 * for one item carry the work; those for a slot go through its kind, and those for all go through
 * the four gear slots. Subscribing and unsubscribing must be given the same listener. The
 * questions stop at the first item that can gain a level, except SetSubScribeAlarm, which has to
 * reach them all.
 */
#include "progression/gear/GearAlerts.h"

#include <algorithm>

#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gear/GearLevels.h"
#include "tables/equipment/DB_EquipmentView.h"

namespace {

constexpr EquippedType gearSlots[] = {EquippedType::Weapon, EquippedType::Armor, EquippedType::Ring,
                                      EquippedType::Necklace};

}  // namespace

void GearAlerts::SetSubscribe(std::string_view identifier,
                              const GearItems::CountListener& listener) {
  // Removed first, so that a repeated call does not add the listener twice, and an item now at its
  // highest level loses it.
  SetUnSubscribe(identifier, listener);
  if (GearLevels::IsMaxLevel(identifier)) return;
  // Also for what the player never had: its first copies may pay for a level.
  GearItems::GetEquipment(identifier)->SubscribeChangeAction(listener);
}

void GearAlerts::SetUnSubscribe(std::string_view identifier,
                                const GearItems::CountListener& listener) {
  // Only looks the record up: where there is none, there is nothing to remove and none is made.
  if (const auto* record = GearItems::InventoryMap().Find(identifier))
    (*record)->UnsubscribeChangeAction(listener);
}

void GearAlerts::SetSubscribeList(EquippedType slot, const GearItems::CountListener& listener) {
  for (const auto& identifier : GearItems::GetEquipmentIDList(GearItems::GetKind(slot)))
    SetSubscribe(identifier, listener);
}

void GearAlerts::SetUnSubscribeList(EquippedType slot, const GearItems::CountListener& listener) {
  for (const auto& identifier : GearItems::GetEquipmentIDList(GearItems::GetKind(slot)))
    SetUnSubscribe(identifier, listener);
}

void GearAlerts::SetSubscribeAllList(const GearItems::CountListener& listener) {
  for (const auto slot : gearSlots) SetSubscribeList(slot, listener);
}

void GearAlerts::SetUnSubscribeAllList(const GearItems::CountListener& listener) {
  for (const auto slot : gearSlots) SetUnSubscribeList(slot, listener);
}

bool GearAlerts::SetSubScribeAlarm(EquippedType slot, const GearItems::CountListener& listener) {
  const InventoryType kind = GearItems::GetKind(slot);
  bool canLevelUp = false;
  for (const auto& identifier : GearItems::GetEquipmentIDList(kind)) {
    // Not a short circuit: even if the first item can gain a level, the rest must still be
    // subscribed.
    canLevelUp |= GearLevels::CanLevelUp(identifier);
    SetSubscribe(identifier, listener);
  }
  // The items are subscribed even while the kind is locked; only the answer is then false.
  return canLevelUp && GearItems::IsOpen(kind);
}

bool GearAlerts::CanListLevelUpAlarm(EquippedType slot, const GearItems::CountListener& listener) {
  const InventoryType kind = GearItems::GetKind(slot);
  // Spirit stones give no alarm here, nor does a slot without a kind or a kind not open yet.
  if (kind == InventoryType::NONE || kind == InventoryType::SpiritStone || !GearItems::IsOpen(kind))
    return false;
  // The listener is handed on with each item asked, but not for those after the first that can
  // gain a level.
  for (const auto& item : GearItems::GetEquipmentItemList(kind))
    if (InventoryModel::IsValidItem(item->name()) && GearLevels::CanLevelUp(item->name(), listener))
      return true;
  return false;
}

bool GearAlerts::CanListLevelUpAlarmEquipAllList(const GearItems::CountListener& listener) {
  // Ends at the first slot that says yes: if weapons do, armor is not asked.
  return std::any_of(std::begin(gearSlots), std::end(gearSlots),
                     [&](EquippedType slot) { return CanListLevelUpAlarm(slot, listener); });
}

bool GearAlerts::CheckLevelUpAlarm(InventoryType kind, const GearItems::CountListener& listener) {
  for (const auto& item : GearItems::GetEquipmentItemList(kind)) {
    const auto* record = GearItems::InventoryMap().Find(item->name());
    if (!record) continue;
    // Nothing is left to wait for at the highest level, so the listener goes. Items after the
    // first that can gain a level are not reached and keep theirs.
    if (GearLevels::IsMaxLevel(item->name()))
      (*record)->UnsubscribeChangeAction(listener);
    else if (GearLevels::CheckLevelUp(item->name(), 1))
      return true;
  }
  return false;
}
