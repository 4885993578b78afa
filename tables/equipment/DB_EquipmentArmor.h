#pragma once

#include "tables/equipment/Equipment.h"

// Armour, by rank: Armor1, Armor2 ...
class DB_EquipmentArmor : public Equipment<DB_EquipmentArmor> {
  TABLE(EquipmentArmor, 0x48cde75a24ae6caf, 0xa2e9d4a9d4bddc98)
};
