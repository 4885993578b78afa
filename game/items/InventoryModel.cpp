#include "game/items/InventoryModel.h"

#include "engine/core/Log.h"

bool InventoryModel::IsValidItem(std::string_view) {
  NotBuiltYet("InventoryModel::IsValidItem");
  return true;
}
