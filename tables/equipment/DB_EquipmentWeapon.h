#pragma once

#include "engine/content/Template.h"
#include "tables/equipment/Equipment.h"

// Weapons, by rank: Weapon1, Weapon2 ...
class DB_EquipmentWeapon : public Equipment<DB_EquipmentWeapon> {
  TABLE(EquipmentWeapon, 0x4ce7f3e853dcbeb8, 0xee3de8b087b133a2)
  FIELD(Template, testPrefab)
};
