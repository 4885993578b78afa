#pragma once

#include "engine/content/Template.h"
#include "engine/core/Callback.h"
#include "engine/core/Task.h"
#include "tables/equipment/Equipment.h"

// Weapons, by rank: Weapon1, Weapon2 ...
class DB_EquipmentWeapon : public Equipment<DB_EquipmentWeapon> {
  TABLE(EquipmentWeapon, 0x4ce7f3e853dcbeb8, 0xee3de8b087b133a2)
  FIELD(Template, testPrefab)

  const std::string& testPrefabAddress() const { return testPrefab().Name(); }
  // Hands it over in a later frame; an empty one when the weapon has none that exists.
  Task<> LoadtestPrefabAsync(Callback<void(const Template&)> onLoaded) const;
};
