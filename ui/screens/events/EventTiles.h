#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

namespace Tandrel {
class ItemBox;
}

// What an event pays or sells, on tiles. A tap on one tells what it is.
class EventTiles {
 public:
  // One for each item, as far as there are tiles; the others are hidden.
  static void Show(const std::vector<Ref<Tandrel::ItemBox>>& tiles,
                   const OrderedMap<int64_t>& items);
  static void Show(Tandrel::ItemBox& tile, const std::string& item, int64_t count);
};
