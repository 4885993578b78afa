#pragma once

#include "tables/common/InventoryType.h"
#include "tables/stages/DB_StageDrop.h"

// Items of one kind that may drop while the player is away, such as Weapon5: the kind and a rank.
class DB_StageSpecialDrop : public Row<DB_StageSpecialDrop> {
  TABLE(StageSpecialDrop, 0x45fce758b9f5a9a0, 0x513cdef455dce38a)
  FIELD(Link<DB_StageDrop>, StageDrop)
  FIELD(InventoryType, inventoryType)
  FIELD(int, rankStart)
  FIELD(float, dropRate)
  // Of rankStart, of the rank above it, and so on.
  FIELD(std::vector<int>, weight)

  static void CheckRows(TableCheck& check);
};
