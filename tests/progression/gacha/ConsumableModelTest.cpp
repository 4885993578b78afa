#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "progression/gacha/ConsumableModel.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "tables/items/DB_InventoryConsumableGroup.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

namespace {

class Consumables : public testing::Test {
 protected:
  Consumables() {
    for (const char* box : {"Chest", "Sack", "Empty", "Short"})
      InventoryModel::AddInventoryItem(box, 5, "test");
    CurrencyModel::Add(CurrencyType::Ruby, 1, "test");
  }

  SavedGame game;
  TableRows<DB_InventoryConsumable> boxes{
      "name,inventoryType,itemGroup,rewardCount\n"
      "Chest,Consumable,Chest,3\nSack,Consumable,Sack,1\nEmpty,Consumable,Nothing,1\n"
      "Short,Consumable,Sack,9\n"};
  TableRows<DB_InventoryConsumableGroup> contents{
      "name,itemGroup,reward,rewardWeight,countMultiplier,minValue,maxValue\n"
      "Chest1,Chest,Ruby,0,10,2,2\nChest2,Chest,Gold,0,100,1,1\nChest3,Chest,Ruby,0,1,3,3\n"
      "Chest4,Chest,Dice,0,1,3,3\n"
      "Sack1,Sack,Gold,0,1000000000,1000000000,1000000000\nSack2,Sack,Weapon7,1,1,1,3\n"};
};

}  // namespace

TEST_F(Consumables, SomeHoldAllOfTheirFirstRowsAndOthersOneThatIsDrawn) {
  const auto chests = ConsumableModel::GetConsumableResult("Chest", 2, false);
  EXPECT_EQ(chests.rewards, (OrderedMap<int64_t>{{"Ruby", 46}}));
  EXPECT_EQ(chests.gold, 200);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 47);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), 1200);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Chest"), 3);

  const auto sacks = ConsumableModel::GetConsumableResult("Sack", 5, false);
  EXPECT_EQ(sacks.newItems, std::vector<std::string>{"Weapon7"});
  EXPECT_GE(*sacks.rewards.Find("Weapon7"), 5);
  EXPECT_LE(*sacks.rewards.Find("Weapon7"), 15);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Weapon7"), *sacks.rewards.Find("Weapon7"));
  EXPECT_TRUE(ConsumableModel::GetConsumableResult("Sack", 1, true).newItems.empty());
}

TEST_F(Consumables, WhateverIsWrongWithOneNothingIsSpentOrGained) {
  const struct {
    const char* box;
    int64_t count;
  } cases[] = {{"Chest", 6}, {"Chest", -1}, {"Empty", 1}, {"Short", 1}, {"Unknown", 1}};
  for (const auto& [box, count] : cases) {
    const LogCapture log;
    const auto result = ConsumableModel::GetConsumableResult(box, count, false);
    EXPECT_TRUE(result.rewards.empty() && result.gold == 0 && result.newItems.empty()) << box;
    EXPECT_EQ(log.Count(LogLevel::Error), 1) << box;
  }
  for (const char* box : {"Chest", "Empty", "Short"})
    EXPECT_EQ(InventoryModel::GetMyItemCount(box), 5) << box;
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), 1000);
}

TEST_F(Consumables, LargeAmountsAreNotCutOff) {
  TableRows<DB_InventoryConsumableGroup> rich(
      "name,itemGroup,reward,rewardWeight,countMultiplier,minValue,maxValue\n"
      "Sack1,Sack,Gold,1,1000000000,1000000000,1000000000\n");
  EXPECT_EQ(ConsumableModel::GetConsumableResult("Sack", 1, false).gold, BigInteger::Pow10(18));
}
