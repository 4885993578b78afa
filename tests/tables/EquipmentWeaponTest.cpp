#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/driver/Driver.h"
#include "tables/equipment/DB_EquipmentWeapon.h"
#include "tables/layer/Tables.h"

TEST(EquipmentWeapon, ItsTemplateIsHandedOverInALaterFrameThoughItsTableIsReadAnew) {
  Driver driver("");
  std::vector<std::string> loaded;
  {
    TableRows<DB_EquipmentWeapon> weapons(
        "name,inventoryType,testPrefab\nSword,Weapon,GameManager\nStick,Weapon,\n");
    EXPECT_EQ(DB_EquipmentWeapon::GetEntity("Sword")->testPrefabAddress(), "GameManager");
    for (const char* name : {"Sword", "Stick"})
      DB_EquipmentWeapon::GetEntity(name)
          ->LoadtestPrefabAsync([&](const Template& prefab) { loaded.push_back(prefab.Name()); })
          .Forget();
    EXPECT_TRUE(loaded.empty());
  }
  driver.Frame();
  EXPECT_THAT(loaded, testing::ElementsAre("GameManager", ""));
}
