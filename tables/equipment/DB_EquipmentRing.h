#pragma once

#include "tables/equipment/Equipment.h"

// Rings, by rank: Ring1, Ring2 ...
class DB_EquipmentRing : public Equipment<DB_EquipmentRing> {
  TABLE(EquipmentRing, 0x442d22bcff34f892, 0x0445ca5f2efe89bb)
};
