#pragma once

#include <cstdint>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/base/SingletonScriptableObject.h"

// What the hero earns while the player is away.
class AfkModel : public SingletonScriptableObject<AfkModel> {
 public:
  struct Earnings {
    OrderedMap<int64_t> rewards;
    BigInteger gold;
    // Seconds that were not enough for another drop, and those that were.
    double rest = 0;
    double accrued = 0;
  };
  FIELDS()

  // For so many seconds at the next stage.
  Earnings GetNowStageAfk(double seconds);
  BigInteger GetMinuteGold(int64_t minutes);
};
