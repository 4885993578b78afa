#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;
class DB_StageChapter;
class DB_StoreProduct;

// The passes of the chapters. The first row of each chapter, of stage 0, is the pass itself, with
// what it brings in all; the others are its steps.
class DB_StoreStagePass : public Row<DB_StoreStagePass> {
  TABLE(StoreStagePass, 0x4467767b2672f7e5, 0x66683e34f52eb1bb)
  FIELD(NameOf<DB_StageChapter>, chapterName)
  FIELD(int, stage)
  FIELD(AmountsOf<DB_InventoryView>, freeProduction)
  // For whoever has bought the pass.
  FIELD(AmountsOf<DB_InventoryView>, premiumProduction)
  FIELD(NameOf<DB_StoreProduct>, storeName)
  // Read by nobody: a step always waits for a stage of the road.
  FIELD(std::string, requirement)
  // How far the road has to be cleared, counted from the first stage of all.
  FIELD(int, requirementValue)
};
