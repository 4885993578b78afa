/*
 * Declares the quests of a rush, which belong to their event by eventGroup.
 */
#pragma once

#include "tables/layer/Table.h"

// Declared only, since the fields need no more than the names.
class DB_DataRequirement;
class DB_InventoryView;

// A quest of a rush.
class DB_EventRush : public Row<DB_EventRush> {
  TABLE(EventRush)
  FIELD(std::string, eventGroup)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int64_t, requirementValue)
  FIELD(AmountsOf<DB_InventoryView>, reward)
};
