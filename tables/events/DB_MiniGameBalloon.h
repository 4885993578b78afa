#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// Balloons to be popped in the town. There are none.
class DB_MiniGameBalloon : public Row<DB_MiniGameBalloon> {
  TABLE(MiniGameBalloon)
  FIELD(int, touchCount)
  FIELD(int, touchTimeMinSec)
  FIELD(int, touchTimeMaxSec)
  FIELD(int, touchTimeCount)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(std::vector<int>, rewardWeight)
};
