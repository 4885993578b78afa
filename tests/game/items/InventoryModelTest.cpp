#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/items/ItemGrant.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/save/records/UserInfoStage.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/Tables.h"
#include "tables/town/DB_FieldWorldTree.h"
#include "tables/treasures/DB_Treasure.h"
#include "tests/game/SavedGame.h"

namespace {

class Inventory : public testing::Test {
 protected:
  SavedGame game;
};

}  // namespace

TEST_F(Inventory, TheFirstCopyOfAnItemMakesItThePlayersAndNew) {
  EXPECT_FALSE(InventoryModel::isOwn("Weapon2"));
  InventoryModel::AddInventoryItem("Weapon2", 2, "test");
  InventoryModel::AddInventoryItem("Weapon2", 1, "test");
  const auto [isOwned, weapon] = InventoryModel::GetMyItem("Weapon2");
  EXPECT_TRUE(isOwned);
  EXPECT_EQ(weapon->level, 1);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Weapon2"), 3);
  EXPECT_TRUE(weapon->isNewItem && game.State().IsNew("Weapon2"));

  EXPECT_TRUE(InventoryModel::PayCosts({{"Weapon2", 3}}, "test", false));
  EXPECT_TRUE(InventoryModel::isOwn("Weapon2")) << "only copies are used up";
}

TEST_F(Inventory, APriceIsPaidAsAWholeOrNotAtAll) {
  const BigInteger fortune = BigInteger::Pow10(30);
  CurrencyModel::Add(CurrencyType::Gold, fortune, "test");
  InventoryModel::AddInventoryItem({{"Ruby", 10}, {"SkillBox", 2}}, "test");
  const auto held = [] {
    return CurrencyModel::GetGold()->value.ToString() + " " +
           std::to_string(InventoryModel::GetMyItemCount("Ruby")) + " " +
           std::to_string(InventoryModel::GetMyItemCount("SkillBox"));
  };
  const std::string before = held();
  const LogCapture quiet;
  for (const Price& refused :
       {Price{{"Gold", fortune}, {"Ruby", 11}}, Price{{"Ruby", 10}, {"SkillBox", 3}},
        Price{{"Ruby", 10}, {"Gold", -1}}, Price{{"Ruby", 10}, {"Nothing", 0}}}) {
    EXPECT_FALSE(InventoryModel::PayCosts(refused, "test", true));
    EXPECT_EQ(held(), before);
  }
  EXPECT_TRUE(
      InventoryModel::PayCosts({{"Gold", fortune}, {"Ruby", 10}, {"SkillBox", 2}}, "test", true));
  EXPECT_EQ(held(), "1000 0 0");
}

TEST_F(Inventory, PlainCountsStandInOneRecordEach) {
  const auto count = game.State().inventoryEtc.size();
  EXPECT_EQ(InventoryModel::GetMyItemLevel("GoldBox1"), 0);
  EXPECT_EQ(game.State().inventoryEtc.size(), count);
  EXPECT_FALSE(InventoryModel::isOwn("GoldBox1"));
  InventoryModel::AddInventoryItem("GoldBox1", 4, "test");
  EXPECT_EQ(game.State().inventoryEtc.size(), count + 1);
  EXPECT_TRUE(InventoryModel::isOwn("GoldBox1"));
  EXPECT_EQ(InventoryModel::GetMyItemLevel("GoldBox1"), 4);
  EXPECT_EQ(InventoryModel::GetItem<UserInfoLong>("GoldBox1")->value, 4);
  EXPECT_FALSE(InventoryModel::GetItem<UserInfoInventoryItem>("GoldBox1"));
}

TEST_F(Inventory, PackagesAreWorthMoreTheHigherTheWorldTree) {
  TableRows<DB_FieldWorldTree> levels(
      "name,goldPackageMultiplier,productionValue\nWorldTreeLevel4,1500,2.9\n");
  game.State().worldTree->value = 4;
  InventoryModel::AddInventoryItem("CurrencyGoldPackage", 2, "test");
  InventoryModel::AddInventoryItem("CurrencySeedPackage", 3, "test");
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), 1000 + 3000);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Seed), 6);
  EXPECT_FALSE(InventoryModel::isOwn("CurrencyGoldPackage"));

  OrderedMap<int64_t> reward;
  InventoryModel::AddItemInResult(reward, "Ruby", 5);
  InventoryModel::AddItemInResult(reward, "CurrencySeedPackage", 3);
  InventoryModel::AddItemInResult(reward, "Ruby", 5);
  EXPECT_EQ(reward, (OrderedMap<int64_t>{{"Ruby", 10}, {"Seed", 6}}));
}

TEST_F(Inventory, FlasksAreWorthMoreTheFurtherThePlayerIsAndNeverLess) {
  for (const auto& [stage, atLeast] : {std::pair(0, 1), std::pair(389, 100)}) {
    FindOrAddRecord(game.State().stages, "Normal")->highestStage = stage;
    const auto [item, amount] = ItemGrant::Unpack("CurrencyFlaskPackage", 20);
    EXPECT_EQ(item, "Flask");
    EXPECT_GE(amount, 20 * atLeast) << stage;
  }
}

TEST_F(Inventory, WhoseTreasuresAreAllAtTheirHighestGetsRubiesForTheirCoins) {
  const auto given = [] {
    OrderedMap<int64_t> reward;
    InventoryModel::AddItemInResult(reward, "TreasureCoin", 200);
    return reward;
  };
  EXPECT_EQ(given(), (OrderedMap<int64_t>{{"TreasureCoin", 200}}));
  for (const auto& treasure : DB_Treasure::FindEntities())
    InventoryModel::AddInventoryItem(treasure->name(), TreasureModel::GetMaxLevel(treasure->name()),
                                     "test");
  EXPECT_EQ(given(), (OrderedMap<int64_t>{{"Ruby", 20}}));
  const int64_t rubies = CurrencyModel::GetCount(CurrencyType::Ruby);
  InventoryModel::AddInventoryItem("TreasureCoin", 200, "test");
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), rubies + 20);
}

TEST_F(Inventory, OnlyWhatIsReleasedIsGivenOut) {
  RequirementSystemSO::Instance()->levelMaxMap[InventoryType::Weapon] = 4;
  EXPECT_TRUE(InventoryModel::IsValidItem("Weapon4"));
  EXPECT_FALSE(InventoryModel::IsValidItem("Weapon5"));
  EXPECT_TRUE(InventoryModel::IsValidItem("Armor5"));
  EXPECT_TRUE(InventoryModel::IsValidItem("Ruby"));
  TableRows<DB_UserCostume> costumes(
      "name,inventoryType,order\nEvent,CharacterCostume,1200\nLate,CharacterCostume,999\n");
  EXPECT_TRUE(InventoryModel::IsValidItem("Event"));
  EXPECT_FALSE(InventoryModel::IsValidItem("Late"));
  const LogCapture quiet;
  EXPECT_FALSE(InventoryModel::IsValidItem("Nothing"));
}

TEST_F(Inventory, EverySlotOfEquipmentTellsWhatLeftIt) {
  const auto listeners = [] {
    std::string counts;
    for (const auto slot : {EquippedType::Weapon, EquippedType::Ring,
                            EquippedType::CharacterCostume, EquippedType::Skill3})
      counts += std::to_string(InventoryModel::GetEquipItem(slot)->onChange.Count());
    return counts;
  };
  EXPECT_EQ(listeners(), "1110");
  // Also those that come with the save.
  game.Restart();
  EXPECT_EQ(listeners(), "1110");
}

TEST_F(Inventory, WhatIsWornIsFoundAndTakenOff) {
  EXPECT_TRUE(InventoryModel::SetEquipItem("Weapon2", EquippedType::Weapon));
  EXPECT_EQ(InventoryModel::GetUserInfoEquipment("Weapon2")->type, "Weapon");
  const LogCapture quiet;
  EXPECT_TRUE(InventoryModel::UnequipItem("Weapon2"));
  EXPECT_FALSE(InventoryModel::UnequipItem("Weapon2"));
  EXPECT_FALSE(InventoryModel::UnequipItem("")) << "an empty slot holds nothing";
  EXPECT_EQ(InventoryModel::GetEquipItem(EquippedType::Weapon)->identifier, "");
}

TEST_F(Inventory, ACurrencyTellsHowManyPlacesEarnIt) {
  TableRows<DB_InventoryCurrency> rows(
      "name,inventoryType,shotcutUI1,shotcutUI2,shotcutUI3,shotcutUI4\n"
      "Ruby,Currency,Stage,None,WorldTree,End\n");
  EXPECT_EQ(InventoryModel::GetCurrencyShortcutCount("Ruby"), 2);
}

TEST_F(Inventory, AMissingTableOfItemsStopsTheStart) {
  TableRows<DB_UserCostume> none("name\n");
  EXPECT_THROW(InventorySystemSO::Instance()->Set(), std::runtime_error);
}
