/*
 * Gives the gear tests a saved game, a small weapon table and helpers to own an item and read a
 * stat. Tests derive from the fixture, and may lay further tables over it.
 */
#pragma once

#include <gtest/gtest.h>

#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/equipment/DB_EquipmentWeapon.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

// A player, and three weapons whose numbers are easy to reckon with.
class GearTest : public testing::Test {
 protected:
  // Writes the level straight into the record, so no copies are paid and no maximum applies.
  // SetStatus must follow, or the stats would still reflect the old level.
  static UserInfoInventoryItem& Own(const std::string& item, int64_t copies, int level = 1) {
    InventoryModel::AddInventoryItem(item, copies, "test");
    auto& record = *EquipmentModel::GetEquipment(item);
    record.level = level;
    EquipmentModel::SetStatus(record);
    return record;
  }
  static double Stat(std::string_view name) { return StatusConnector::GetValue(name); }

  SavedGame game;
  // At level 3, Weapon1 gives 3 + 2 * 2 = 7 when owned and 10 + 2 * 5 = 20 when worn. Its levels
  // cost 2, 3, 4 and then 5 copies each.
  TableRows<DB_EquipmentWeapon> weapons{
      "name,inventoryType,grade,rank,levelMax,levelupCostMin,levelupCostIncrease,levelupCostMax,"
      "statusOwn,statusValueOwnMin,statusValueOwnIncrease,statusBonusMaxLevel,"
      "statusEquip,statusValueEquipMin,statusValueEquipIncrease,"
      "optionGroup,optionBonusRank,optionBonusStatus,optionBonusValue\n"
      "Weapon1,Weapon,1,1,10,2,1,5,AttackDamageIncreaseEquipmentOwn,3,2,100,"
      "AttackDamageIncreaseEquipmentEquip,10,5,Attack1,2,AllElementAttackDamageEquipmentEquip,7\n"
      "Weapon2,Weapon,1,2,10,2,1,5,AttackDamageIncreaseEquipmentOwn,30,2,100,"
      "AttackDamageIncreaseEquipmentEquip,40,5,Attack1,2,AllElementAttackDamageEquipmentEquip,9\n"
      "Weapon3,Weapon,1,3,10,2,1,5,AttackDamageIncreaseEquipmentOwn,300,2,100,"
      "AttackDamageIncreaseEquipmentEquip,70,5,Attack1,2,AllElementAttackDamageEquipmentEquip,9\n"};
};
