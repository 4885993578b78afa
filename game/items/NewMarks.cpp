/*
 * Clears an item's new marks in its record and in the saved list of new items, and tells whether
 * there were any, so that callers save only then.
 */
#include "game/items/NewMarks.h"

#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedInventory.h"

bool NewMarks::Forget(std::string_view identifier) {
  const auto forget = [](const auto& record) {
    if (!record || !(record->isNewItem || record->isNewItemReal)) return false;
    record->SetNewItem(false);
    record->SetNewItemReal(false);
    return true;
  };
  const bool wasNew = forget(InventoryModel::InventoryMap().Get(identifier)) ||
                      forget(InventoryModel::GetMyEtcItemInfo(identifier));
  // RemoveNew stands first because || would skip it when wasNew is true, and the name would stay
  // in the list.
  return SavedInventory::Instance().RemoveNew(identifier) || wasNew;
}

void NewMarks::Save() { SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle); }
