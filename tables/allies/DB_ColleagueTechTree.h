#pragma once

#include "tables/allies/TechTreeType.h"
#include "tables/layer/Table.h"

// What the allies can learn.
class DB_ColleagueTechTree : public Row<DB_ColleagueTechTree> {
  TABLE(ColleagueTechTree, 0x44760e4356d2d2c3, 0xb4def3af11634fa4)
  FIELD(std::string, techTreeGroup)
  FIELD(TechTreeType, type)
  FIELD(StatName, techTreeAbility)
  // Its row in the drawing, from 1.
  FIELD(int, tier)
  // Nodes that must be learned first, with a "|" between them.
  FIELD(std::string, previousTech)
  FIELD(int, levelMax)
  FIELD(float, levelupStatusValue)
  // Points for each level.
  FIELD(int, cost)

  static void CheckRows(TableCheck& check);
};
