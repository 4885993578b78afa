#include "services/StoreModel.h"

#include "engine/core/Log.h"

void StoreModel::SubscribeRequirement() { NotBuiltYet("StoreModel::SubscribeRequirement"); }
void StoreModel::DailyRefresh() { NotBuiltYet("StoreModel::DailyRefresh"); }
bool StoreModel::IsAdRemovedUse() { return NotBuiltYet("StoreModel::IsAdRemovedUse"), false; }
bool StoreModel::CanPurchase(const std::string&) {
  return NotBuiltYet("StoreModel::CanPurchase"), false;
}
