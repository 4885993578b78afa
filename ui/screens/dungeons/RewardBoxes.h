#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"

namespace Tandrel {
class ItemBox;
}

// What a victory brings, in a row of boxes that tell what each thing is.
class RewardBoxes {
 public:
  static void Show(const std::vector<Ref<Tandrel::ItemBox>>& boxes,
                   const OrderedMap<int64_t>& rewards);
};
