#include "game/fronts/ShortcutModel.h"

#include "tables/items/DB_InventoryShortcut.h"
#include "ui/kit/events/ShortcutEvent.h"

void ShortcutModel::Move(ShortcutType type, Callback<void()> onComplete) {
  ShortcutEvent(type, std::move(onComplete));
}
void ShortcutModel::Move(ShortcutType type, const std::string& identifier,
                         Callback<void()> onComplete) {
  ShortcutEvent(type, identifier, std::move(onComplete));
}
void ShortcutModel::Move(const std::string& identifier) { Move(GetShortcutType(identifier)); }

RowPtr<DB_InventoryShortcut> ShortcutModel::GetInventoryData(const std::string& identifier) {
  return DB_InventoryShortcut::GetEntity(identifier);
}
RowPtr<DB_InventoryShortcut> ShortcutModel::GetInventoryData(int num) {
  return DB_InventoryShortcut::GetEntity(num);
}
RowPtr<DB_InventoryShortcut> ShortcutModel::GetInventoryData(InventoryShortcutType type) {
  return GetInventoryData(EnumName(type));
}
int ShortcutModel::inventoryDataListCount() { return DB_InventoryShortcut::CountEntities(); }

std::string ShortcutModel::GetInventoryLocalText(const std::string& identifier) {
  const auto data = GetInventoryData(identifier);
  return data ? data->titleLocalizationKey() : "";
}
std::string ShortcutModel::GetInventoryIcon(const std::string& identifier) {
  const auto data = GetInventoryData(identifier);
  return data ? data->spriteIcon() : "";
}
ShortcutType ShortcutModel::GetShortcutType(const std::string& identifier) {
  const auto data = GetInventoryData(identifier);
  return data ? data->shortcut() : ShortcutType::None;
}
bool ShortcutModel::IsMove(const std::string& identifier) {
  const ShortcutType type = GetShortcutType(identifier);
  return type > ShortcutType::None && type < ShortcutType::End;
}
