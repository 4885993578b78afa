/*
 * Looks up profile rows by name or number, and lists the icons or the frames in name order.
 */
#include "game/items/ProfileModel.h"

#include "engine/core/NameOrder.h"
#include "tables/hero/DB_UserProfile.h"

namespace {

// Both lists share this filter and order and differ only in the type they ask for.
std::vector<RowPtr<DB_UserProfile>> ListOf(InventoryType type) {
  return DB_UserProfile::FindEntities(
      [=](const DB_UserProfile& row) { return row.inventoryType() == type; },
      [](const DB_UserProfile& a, const DB_UserProfile& b) {
        return ComesBefore(a.name(), b.name());
      });
}

}  // namespace

RowPtr<DB_UserProfile> ProfileModel::Get(std::string_view identifier) {
  return DB_UserProfile::GetEntity(identifier);
}
RowPtr<DB_UserProfile> ProfileModel::Get(int num) { return DB_UserProfile::GetEntity(num); }

std::vector<RowPtr<DB_UserProfile>> ProfileModel::GetIconList() {
  return ListOf(InventoryType::ProfileIcon);
}
std::vector<RowPtr<DB_UserProfile>> ProfileModel::GetFrameList() {
  return ListOf(InventoryType::ProfileFrame);
}

InventoryType ProfileModel::GetType(std::string_view identifier) {
  // The row is null for an unknown name, so it is tested before its type is read.
  const auto row = Get(identifier);
  return row ? row->inventoryType() : InventoryType::NONE;
}

std::string ProfileModel::GetIcon(std::string_view identifier) {
  const auto row = Get(identifier);
  return row ? row->spriteIcon() : "";
}
