#include "services/StoreModel.h"

#include "engine/core/Log.h"

void StoreModel::SubscribeRequirement() { NotBuiltYet("StoreModel::SubscribeRequirement"); }
void StoreModel::DailyRefresh() { NotBuiltYet("StoreModel::DailyRefresh"); }
std::vector<RowPtr<DB_StoreSurprise>> StoreModel::GetSurpriseList() {
  return NotBuiltYet("StoreModel::GetSurpriseList"), std::vector<RowPtr<DB_StoreSurprise>>();
}
bool StoreModel::IsAdRemoved() { return NotBuiltYet("StoreModel::IsAdRemoved"), false; }
bool StoreModel::IsAdRemovedUse() { return NotBuiltYet("StoreModel::IsAdRemovedUse"), false; }
bool StoreModel::CanPurchase(const std::string&) {
  return NotBuiltYet("StoreModel::CanPurchase"), false;
}
