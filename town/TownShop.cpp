#include "town/TownShop.h"

#include <algorithm>

#include "engine/system/Random.h"
#include "framework/time/Renewal.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/server/FirebaseManager.h"
#include "game/server/RubyLogType.h"
#include "tables/town/DB_FieldMarket.h"
#include "town/TownModel.h"

namespace {

constexpr int marketGroups = 4;

UserInfoBuildingMarket& MarketRecord() { return *SavedBuilding::Instance().market; }

// So many different ones of a group, the likely ones more often.
void DrawOffers(const std::string& group, int count, std::vector<std::string>& offers) {
  std::vector<RowPtr<DB_FieldMarket>> left;
  DB_FieldMarket::ForEachEntity([&](const DB_FieldMarket& row) {
    if (row.itemGroup() == group) left.push_back(DB_FieldMarket::GetEntity(row.name()));
  });
  for (; count > 0 && !left.empty(); --count) {
    int total = 0;
    for (const auto& row : left) total += row->Rate();
    int drawn = Random::Int(total);
    const auto found =
        std::ranges::find_if(left, [&](const auto& row) { return (drawn -= row->Rate()) < 0; });
    offers.push_back((*found)->name());
    left.erase(found);
  }
}

}  // namespace

RowPtr<DB_FieldMarket> TownShop::GetShopData(std::string_view offer) {
  return DB_FieldMarket::GetEntity(offer);
}

std::vector<std::string> TownShop::GetShopItemList() { return MarketRecord().itemList; }

bool TownShop::CheckPurchasedShopItem(std::string_view offer) {
  const auto& bought = MarketRecord().purchasedItemList;
  return std::ranges::find(bought, offer) != bought.end();
}

int64_t TownShop::GetShopWisdomStoneMax() {
  return static_cast<int64_t>(TownModel::GetCommon("FieldShopWisdomStoneMax"));
}

void TownShop::Draw() {
  std::vector<std::string> offers;
  for (int number = 1; number <= marketGroups; ++number) {
    const std::string group = "FieldMarketGroup" + std::to_string(number);
    DrawOffers(group, static_cast<int>(TownModel::GetCommon(group)), offers);
  }
  MarketRecord().OnRefresh(std::move(offers));
  SavedPart::SaveToServer(SaveType::Building, SavePriority::High);
}

bool TownShop::ResetShop() {
  if (!Renewal::IsDue(Period::Day, MarketRecord().refreshDate())) return false;
  MarketRecord().refreshTodayCount = 0;
  Draw();
  return true;
}

bool TownShop::IsAvailableShopRefresh() {
  return MarketRecord().refreshTodayCount < TownModel::GetCommon("FieldShopResetCount");
}

bool TownShop::RefreshShopItemList() {
  if (!IsAvailableShopRefresh()) return false;
  ++MarketRecord().refreshTodayCount;
  Draw();
  return true;
}

bool TownShop::PurchaseShopItem(const std::string& offer) {
  const auto row = GetShopData(offer);
  const bool isOffered =
      std::ranges::count(MarketRecord().itemList, offer) > 0 && !CheckPurchasedShopItem(offer);
  if (!row || row->Cost().empty() || !isOffered ||
      !InventoryModel::PayCosts(row->Cost(), "Field Shop Item Purchase payment cost", true))
    return false;
  MarketRecord().OnPurchase(offer);
  for (const auto& [item, amount] : row->reward()) {
    InventoryModel::AddInventoryItem(item, amount, "Field Shop Item Purchase");
    if (item == "Ruby") FirebaseManager::Instance().LogRubyData(amount, RubyLogType::FieldShop);
  }
  SavedPart::SaveToServer(SaveType::Building, SavePriority::High);
  return true;
}
