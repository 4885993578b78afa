#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/OrderedMap.h"
#include "tables/layer/RowPtr.h"

class DB_StoreSurprise;

// What the store sells, how often, and what a purchase gives.
class StoreModel {
 public:
  // Follows the counters that open surprise offers.
  static void SubscribeRequirement();
  static void DailyRefresh();
  // The offers that the player's progress can trigger.
  static std::vector<RowPtr<DB_StoreSurprise>> GetSurpriseList();
  // What a product is called, costs, and gives.
  static std::string GetLocalText(const std::string& product);
  static std::string GetPriceText(const std::string& product);
  static int GetValueTag(const std::string& product);
  static OrderedMap<int64_t> GetItems(const std::string& product);
  // Whether the player may have that product now.
  static bool CanPurchase(const std::string& product);
  // Has him pay, and gives it to him; then calls.
  static void Purchase(const std::string& product, Callback<void()> onComplete);
  // Whether the player has bought the game free of ads.
  static bool IsAdRemoved();
  // Whether the next ad may be skipped: for good, or a few times a day.
  static bool IsAdRemovedUse();
};
