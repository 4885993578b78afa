#include "tables/equipment/DB_EquipmentWeapon.h"

#include "engine/core/Wait.h"

Task<> DB_EquipmentWeapon::LoadtestPrefabAsync(Callback<void(const Template&)> onLoaded) const {
  // A copy: the row goes when its table is read anew.
  const Template prefab = testPrefab();
  co_await NextFrame();
  onLoaded(prefab.Exists() ? prefab : Template());
}
