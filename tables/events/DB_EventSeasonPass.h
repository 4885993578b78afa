/*
 * Declares a row of a season pass, which holds two sets of rewards side by side, reward and
 * rewardPaid.
 */
#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// Passes for a season. There are none.
class DB_EventSeasonPass : public Row<DB_EventSeasonPass> {
  // Both storeName and requirement are plain strings, not tied to another table by NameOf.
  TABLE(EventSeasonPass)
  FIELD(std::string, eventGroup)
  FIELD(int, order)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(AmountsOf<DB_InventoryView>, rewardPaid)
  FIELD(std::string, storeName)
  FIELD(std::string, requirement)
  FIELD(int, requirementValue)
  FIELD(SpriteName, spriteImage)
};
