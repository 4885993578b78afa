#pragma once

#include "tables/common/RequirementType.h"
#include "tables/layer/Table.h"

// The counters of what the player has done.
class DB_DataRequirement : public Row<DB_DataRequirement> {
  TABLE(DataRequirement)
  FIELD(RequirementType, type)
  // Told when something still waits for the counter; {0} is how much it needs.
  FIELD(TextKey, toast_string)
};
