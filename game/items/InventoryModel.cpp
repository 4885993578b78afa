#include "game/items/InventoryModel.h"

#include "engine/core/Log.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/layer/View.h"

bool InventoryModel::IsValidItem(std::string_view) {
  NotBuiltYet("InventoryModel::IsValidItem");
  return true;
}

RowPtr<DB_InventoryView> InventoryModel::Get(std::string_view identifier) {
  return View<DB_InventoryView>::Find(identifier);
}
