#pragma once

#include <cstdint>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"

// At the foot of a battle away from the road: how to win it, the time that is left, what it brings
// or the damage so far and the best, and the way out.
class DungeonStrip : public Component {
 public:
  // Where damage is all that counts, or where a victory pays.
  virtual DungeonStrip& Set(bool isScored) = 0;
  virtual DungeonStrip& SetRewards(const OrderedMap<int64_t>& rewards) = 0;
  virtual DungeonStrip& SetBest(double damage) = 0;
  // In seconds.
  virtual DungeonStrip& SetTime(int left) = 0;
  virtual DungeonStrip& SetExit(Callback<void()> onExit) = 0;
};
