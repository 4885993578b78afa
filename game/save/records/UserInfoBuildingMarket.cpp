/*
 * Sells each item of the current offer once, until a refresh replaces the offer.
 */
#include "game/save/records/UserInfoBuildingMarket.h"

#include <algorithm>

#include "framework/time/Renewal.h"

namespace {

bool Contains(const std::vector<std::string>& list, const std::string& item) {
  return std::find(list.begin(), list.end(), item) != list.end();
}

}  // namespace

bool UserInfoBuildingMarket::OnPurchase(const std::string& item) {
  if (!Contains(itemList, item) || Contains(purchasedItemList, item)) return false;
  // Noted before the caller pays, so a second call for the same item returns false.
  purchasedItemList.push_back(item);
  return true;
}

void UserInfoBuildingMarket::OnRefresh(std::vector<std::string> newItemList) {
  itemList = std::move(newItemList);
  SetRefreshDate(Renewal::Stamp(refreshDate()));
  // Without this, an item offered again would be refused.
  purchasedItemList.clear();
}
