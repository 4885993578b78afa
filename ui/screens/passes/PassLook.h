#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

class BasePopup;
class DB_StoreStagePass;
class StorePrice;
namespace Tandrel {
class ItemBox;
}

// What all that shows a pass does alike.
class PassLook {
 public:
  // Items with their amounts, as far as the tiles go; the others are hidden.
  static void ShowItems(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                        const OrderedMap<int64_t>& items);
  // Nobody buys the pass of a chapter that he has not come to.
  static void ShowPrice(StorePrice& button, const DB_StoreStagePass& pass);
  // The popup that sells it then shows that it is his.
  static void Buy(const DB_StoreStagePass& pass, BasePopup& seller);
};
