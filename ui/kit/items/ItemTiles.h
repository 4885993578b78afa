#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

namespace Tandrel {
class ItemBox;
}

// Items with their amounts, as a reward or an offer tells them. A tap on one tells what it is.
class ItemTiles {
 public:
  // One for each, as far as there are tiles; the others are hidden.
  static void Show(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                   const OrderedMap<int64_t>& items);
};
