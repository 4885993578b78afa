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
std::string StoreModel::GetLocalText(const std::string&) {
  return NotBuiltYet("StoreModel::GetLocalText"), "";
}
std::string StoreModel::GetPriceText(const std::string&) {
  return NotBuiltYet("StoreModel::GetPriceText"), "";
}
int StoreModel::GetValueTag(const std::string&) {
  return NotBuiltYet("StoreModel::GetValueTag"), 0;
}
OrderedMap<int64_t> StoreModel::GetItems(const std::string&) {
  return NotBuiltYet("StoreModel::GetItems"), OrderedMap<int64_t>();
}
void StoreModel::Purchase(const std::string&, Callback<void()>) {
  NotBuiltYet("StoreModel::Purchase");
}
