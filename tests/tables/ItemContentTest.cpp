#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/AssetFolder.h"
#include "engine/system/Storage.h"
#include "tables/layer/Csv.h"
#include "tables/layer/Tables.h"

namespace {

// What the check says about a table of the game once one of its cells reads otherwise.
std::vector<std::string> FaultsWith(const std::string& tableName, const std::string& row,
                                    const std::string& column, const std::string& cell) {
  auto records = ReadCsv(*ReadFile(AssetFolder() + "/tables/" + tableName + ".csv"));
  const auto& titles = records.front().cells;
  const auto at = std::find(titles.begin(), titles.end(), column) - titles.begin();
  std::string csv;
  for (auto& record : records) {
    if (record.cells.front() == row) record.cells.at(at) = cell;
    for (const auto& text : record.cells) csv += "\"" + text + "\",";
    csv.back() = '\n';
  }
  Table& table = *Tables::Find(tableName);
  table.Define(csv);
  TableCheck check(table);
  table.Check(check);
  table.Unload();
  return check.faults;
}

}  // namespace

TEST(ItemContent, EveryBadCellIsToldInOneLine) {
  const struct {
    const char *table, *row, *column, *cell, *fault;
  } cases[] = {
      {"EquipmentWeapon", "Weapon7", "rank", "8", "Weapon7.rank: is not the rank in its name"},
      {"EquipmentRing", "Ring3", "statusEquip", "DefenceIncreaseEquipmentOwn",
       "Ring3.statusEquip: owned, worn and bonus stat must be three different ones"},
      {"EquipmentArmor", "Armor2", "optionGroup", "Guard7",
       "Armor2.optionGroup: Option has no rows of this group"},
      {"EquipmentNecklace", "Necklace9", "inventoryType", "Ring",
       "Necklace9.inventoryType: is not what this table holds"},
      {"EquipmentCommon", "MergeCount", "value", "4",
       "MergeCount.value: SkillCommon and SpiritStoneCommon must say the same"},
      {"EquipmentOption", "EquipOptionLimit203", "optionOpen", "4",
       "EquipOptionLimit203.grade: grade and slot are not those of the name"},
      {"Option", "Attack1AttackDamageMultiplier", "coefficient", "1, 2",
       "coefficient: every grade needs its value"},
      {"OptionRate", "Guard2Grade3", "resultKey", "4", "resultKey: grade 3 should stand here"},
      {"Skill", "Summon_Raven", "attributeType", "Summon, Nature",
       "Summon_Raven.attributeType: the element is called Wind"},
      {"Skill", "Summon_Dragon", "rank", "14",
       "Summon_Dragon.rank: there is no skill of the rank below to merge from"},
      {"Skill", "Summon_Donkey", "name", "Summon_Monkey", "there is no row Summon_Donkey"},
      {"Skill", "Transition_Fox", "coolTime", "5",
       "Transition_Fox.coolTime: it would be ready before the form ends"},
      {"SpiritStone", "SpiritStone5", "coolTime", "0", "coolTime: must be more than 0"},
      {"SpiritStone", "SpiritStone9", "attributeType", "Fire|Water",
       "DataAttribute has no row Fire|Water"},
      {"Colleague", "Colleague2", "techTreeGroup", "TechTree9",
       "Colleague2.techTreeGroup: ColleagueTechTree has no rows of this group"},
      {"ColleagueUpgrade", "ColleagueUpgrade2", "cost", "",
       "ColleagueUpgrade2.cost: without a price the next upgrade can't be had"},
      {"ColleagueTechTree", "TechTree3_2", "tier", "2", "tier: there is room for three in a tier"},
      {"ColleagueTechTree", "TechTree2_5", "previousTech", "TechTree1_2",
       "TechTree2_5.previousTech: names a node of another tree"},
      {"InventoryConsumable", "GoldBox1", "name", "Gold",
       "Gold.name: InventoryCurrency has an item of this name too"},
      {"InventoryConsumable", "SupplyBox", "rewardCount", "4",
       "SupplyBox.rewardCount: there are not so many rewards in it"},
      {"InventoryConsumableGroup", "GoldBox1", "reward", "GoldPerHour", "GoldBox1.reward: is "},
      {"InventoryProduce", "Tree4", "price", "0", "Tree4.price: must be more than 0"},
      {"UserCostume", "TierCostume003", "shortCutLink", "Moon", "shortCutLink: leads nowhere"},
      {"UserTier", "Tier3", "reward", "", "Tier3.reward: every tier has its costume"},
  };
  for (const auto& [table, row, column, cell, fault] : cases)
    EXPECT_THAT(FaultsWith(table, row, column, cell),
                testing::ElementsAre(testing::HasSubstr(fault)))
        << table << ", " << row << ", " << column;
}
