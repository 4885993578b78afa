#include "game/items/NewMarks.h"

#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"

bool NewMarks::Forget(std::string_view identifier) {
  const auto forget = [](const auto& record) {
    if (!record || !(record->isNewItem || record->isNewItemReal)) return false;
    record->SetNewItem(false);
    record->SetNewItemReal(false);
    return true;
  };
  const bool wasNew = forget(InventoryModel::InventoryMap().Get(identifier)) ||
                      forget(InventoryModel::GetMyEtcItemInfo(identifier));
  return UserInfoModel::Instance().RemoveNew(identifier) || wasNew;
}

void NewMarks::Save() {
  UserInfoModel::Instance().SaveToServer(SaveType::Inventory, SavePriority::Middle);
}
