#pragma once

#include <string>
#include <vector>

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
  // Whether the player may have that product now.
  static bool CanPurchase(const std::string& product);
  // Whether the player has bought the game free of ads.
  static bool IsAdRemoved();
  // Whether the next ad may be skipped: for good, or a few times a day.
  static bool IsAdRemovedUse();
};
