#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "tables/layer/RowPtr.h"

class DB_FieldMarket;

// What the town's market offers, until midnight in Korea.
class TownShop {
 public:
  static RowPtr<DB_FieldMarket> GetShopData(std::string_view offer);
  static std::vector<std::string> GetShopItemList();
  static bool CheckPurchasedShopItem(std::string_view offer);
  static int64_t GetShopWisdomStoneMax();

  // New offers once a day; true when there are some now.
  static bool ResetShop();
  // As often a day as the player may ask for others.
  static bool IsAvailableShopRefresh();
  static bool RefreshShopItemList();
  // Pays and gives. False, and nothing changed, for what is not on offer, sold out or too dear.
  static bool PurchaseShopItem(const std::string& offer);

 private:
  static void Draw();
};
