#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// Fruit to be shaken from a tree. There is none.
class DB_MiniGameShakeTree : public Row<DB_MiniGameShakeTree> {
  TABLE(MiniGameShakeTree)
  FIELD(int, fruitTimeSec)
  FIELD(int, fruitMax)
  FIELD(int, countMin)
  FIELD(int, countMax)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(std::vector<int>, rewardWeight)
};
