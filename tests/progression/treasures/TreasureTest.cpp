#include <gtest/gtest.h>

#include <numeric>
#include <set>

#include "engine/core/Log.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameConfig.h"
#include "game/save/records/UserEquipItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/common/DB_Localization.h"
#include "tables/gacha/DB_GachaTreasure.h"
#include "tables/layer/Tables.h"
#include "tables/treasures/DB_Treasure.h"
#include "tables/treasures/DB_TreasureCommon.h"
#include "tests/game/SavedGame.h"

namespace {

class Treasures : public testing::Test {
 protected:
  Treasures() { GameConfig::Instance()->Set(); }

  static int64_t Coins() { return CurrencyModel::GetCount(CurrencyType::TreasureCoin); }
  static double Stat(std::string_view name) { return StatusConnector::GetValue(name); }
  static int64_t Sum(const TreasureModel::Copies& drawn) {
    return std::accumulate(drawn.begin(), drawn.end(), int64_t{},
                           [](int64_t sum, const auto& one) { return sum + one.second; });
  }

  SavedGame game;
  TableRows<DB_Treasure> rows{
      "name,inventoryType,grade,statusOwn,statusValueOwnMin,statusValueOwnIncrease,levelMax,"
      "explainLocalizationKey,functionType,functionParameter\n"
      "Treasure1,Treasure,1,AttackDamageMultiplier,0.5,0.25,3,text,Status,"
      "\"StatusName:Evasion, StatusValue:10, StatusValueIncrease:2\"\n"
      "Treasure2,Treasure,1,AttackDamageMultiplier,0.5,0.25,20,text,Fire,"
      "\"DamageCount:4, DamageSum:0.8, DamageTime:2\"\n"
      "Treasure3,Treasure,2,AttackDamageMultiplier,0.5,0.25,4,text,Electric,ParalysisTime:1\n"};
  // The third cannot be drawn.
  TableRows<DB_GachaTreasure> pool{
      "name,randomGroup,resultKey,weight\na,1,Treasure1,1000\nb,1,Treasure2,1\nc,1,Treasure3,0\n"};
  TableRows<DB_TreasureCommon> common{
      "name,value\ngachaCostBasic,100\ngachaCountBtn1,1\ngachaCountBtn2,35\ngachaCountBtn2Min,"
      "10\n"};
};

}  // namespace

TEST_F(Treasures, AreAllInTheirPoolWhateverThePlayerHas) {
  InventoryModel::AddInventoryItem("Treasure1", 3, "test");
  std::set<std::string> drawn;
  for (int i = 0; i < 20; ++i) drawn.insert(GachaModel::GetGachaTreasure());
  EXPECT_TRUE(drawn.contains("Treasure1"));
  EXPECT_FALSE(drawn.contains("Treasure3")) << "has no weight";
}

TEST_F(Treasures, AreDrawnForCoinsButNeverBeyondTheirHighestLevel) {
  CurrencyModel::Add(CurrencyType::TreasureCoin, 1250, "test");
  InventoryModel::AddInventoryItem("Treasure1", 1, "test");
  EXPECT_EQ(TreasureModel::CalcMaxValue(), 12);
  std::vector<std::string> newOnes;
  const auto drawn = TreasureModel::GachaTreasure(12, newOnes);
  EXPECT_EQ(Sum(drawn), 12);
  EXPECT_EQ(Coins(), 50);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Treasure1"), 3) << "a thousand times as likely";
  EXPECT_EQ(InventoryModel::GetMyItemCount("Treasure2"), 10);
  EXPECT_EQ(newOnes, std::vector<std::string>{"Treasure2"});
}

TEST_F(Treasures, OnlyWhatIsDrawnIsPaidFor) {
  std::vector<std::string> newOnes;
  CurrencyModel::Add(CurrencyType::TreasureCoin, 99, "test");
  EXPECT_TRUE(TreasureModel::GachaTreasure(1, newOnes).empty());
  EXPECT_EQ(Coins(), 99);

  CurrencyModel::Add(CurrencyType::TreasureCoin, 3401, "test");
  InventoryModel::AddInventoryItem("Treasure1", 3, "test");
  InventoryModel::AddInventoryItem("Treasure2", 18, "test");
  const LogCapture quiet;
  EXPECT_EQ(Sum(TreasureModel::GachaTreasure(35, newOnes)), 2) << "two levels are left to draw";
  EXPECT_EQ(Coins(), 3300);
  EXPECT_TRUE(TreasureModel::GachaTreasure(1, newOnes).empty());
  EXPECT_EQ(Coins(), 3300);
}

TEST_F(Treasures, OwningOneRaisesAStatAndWearingItAnother) {
  const double damage = Stat("AttackDamageMultiplier"), evasion = Stat("Evasion");
  InventoryModel::AddInventoryItem("Treasure1", 3, "test");
  EXPECT_EQ(Stat("AttackDamageMultiplier"), damage + 1);
  const auto wear = [](std::string_view treasure) {
    EquipmentModel::SetEquip(treasure);
    StatusConnector::Instance()->RefreshOrigin(StatusOriginType::treasure);
  };
  wear("Treasure1");
  EXPECT_EQ(Stat("Evasion"), evasion + 14);
  InventoryModel::AddInventoryItem("Treasure2", 1, "test");
  wear("Treasure2");
  EXPECT_EQ(TreasureModel::GetEquipTreasure(EquippedType::Treasure1)->identifier, "Treasure2");
  EXPECT_EQ(Stat("Evasion"), evasion);
  EXPECT_EQ(Stat("AttackDamageMultiplier"), damage + 1.5);
}

TEST_F(Treasures, SayWhatTheyDo) {
  TableRows<DB_Localization> words("name,en,ko\ntext,\"{1}|{2}|{3}|{4}\",\n");
  const auto text = [](std::string_view treasure, int level) {
    return TreasureModel::GetEquipDescription(treasure, *TreasureModel::Get(treasure), level);
  };
  EXPECT_EQ(text("Treasure2", 1), "4|80%|2|0.5");
  EXPECT_EQ(text("Treasure1", 3).substr(text("Treasure1", 3).find('|')), "|14|2|{4}");
}
