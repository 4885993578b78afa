#include "progression/gear/GearLevels.h"

#include "tables/equipment/DB_EquipmentCommon.h"

int64_t GearLevels::mergeCost() {
  return static_cast<int64_t>(DB_EquipmentCommon::GetEntity("MergeCount")->value());
}
