#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

class DB_StoreStagePass;
class StorePrice;
namespace Tandrel {
class ItemBox;
}

// What looks alike wherever a pass is shown.
class PassLook {
 public:
  // Items with their amounts, as far as the tiles go; the others are hidden.
  static void ShowItems(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                        const OrderedMap<int64_t>& items);
  // "Chapter 3 Pass"
  static std::string TitleOf(const DB_StoreStagePass& pass);
  // Nobody buys the pass of a chapter that he has not come to.
  static void ShowPrice(StorePrice& button, const DB_StoreStagePass& pass);
};
