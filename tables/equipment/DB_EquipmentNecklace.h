#pragma once

#include "tables/equipment/Equipment.h"

// Necklaces, by rank: Necklace1, Necklace2 ...
class DB_EquipmentNecklace : public Equipment<DB_EquipmentNecklace> {
  TABLE(EquipmentNecklace, 0x46d7617ff2507124, 0x6ac1f57e9616aca3)
};
