#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoLong.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserEquipItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/hero/CostumeModel.h"
#include "progression/hero/TierModel.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/hero/DB_UserTier.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

namespace {

class Promotions : public testing::Test {
 protected:
  static void Win(int64_t tier) {
    Tandrel::GameManager::Instance().nowDungeonLevel = tier;
    TierModel::OnTierBattelEnd();
  }
  static std::pair<double, double> Stats() {
    return {StatusConnector::GetValue("AttackDamageIncrease"),
            StatusConnector::GetValue("HealthPowerIncrease")};
  }

  TableRows<DB_UserTier> tiers{
      "name,tier,worldTreeLevel,statusValue\nTier0,0,0,AttackDamageIncrease:0\n"
      "Tier1,1,4,\"AttackDamageIncrease:100, HealthPowerIncrease:50\"\n"
      "Tier2,2,4,AttackDamageIncrease:300\n"};
  SavedGame game;
};

class Costumes : public testing::Test {
 protected:
  TableRows<DB_UserCostume> costumes{
      "name,inventoryType,order,attributeType\nRags,CharacterCostume,2,Fire\n"
      "Silk,CharacterCostume,1,Water\nWool,CharacterCostume,1,Wind\n"};
  SavedGame game;
};

}  // namespace

TEST_F(Promotions, TakeThePlaceOfTheOneBefore) {
  const auto [attack, health] = Stats();
  Win(1);
  EXPECT_EQ(Stats(), std::pair(attack + 100, health + 50));
  Win(2);
  EXPECT_EQ(Stats(), std::pair(attack + 300, health));
  const LogCapture quiet;
  Win(1);
  EXPECT_EQ(TierModel::nowTier(), 2) << "an old battle won again";
  game.Restart();
  EXPECT_EQ(Stats(), std::pair(attack + 300, health));
}

TEST_F(Promotions, GoAsFarAsTheyAreReleased) {
  EXPECT_EQ(TierModel::GetChallengeOpenData(4)->name(), "Tier1");
  auto& released = RequirementSystemSO::Instance()->levelMaxEtcMap["Tier"];
  released = 0;
  EXPECT_TRUE(TierModel::IsValid(2));
  EXPECT_FALSE(TierModel::IsValid(3));
  released = 1;
  EXPECT_FALSE(TierModel::IsValid(2));
}

TEST_F(Costumes, GiveTheHeroTheirElementOnceHeOwnsThem) {
  game.State().equippedItems.clear();
  game.Restart();
  InventoryModel::GetEquipItem(EquippedType::CharacterCostume)->Remove();
  EXPECT_EQ(CostumeModel::GetUserAttribute(), AttributeType::Neutral);
  CostumeModel::SetCostume("Rags");
  EXPECT_EQ(CostumeModel::GetEquipName(), "");
  InventoryModel::AddInventoryItem("Rags", 1, "test");
  CostumeModel::SetCostume("Rags");
  EXPECT_TRUE(CostumeModel::isEquip("Rags"));
  EXPECT_EQ(CostumeModel::GetUserAttribute(), AttributeType::Fire);

  EXPECT_TRUE(CostumeModel::CheckNew());
  CostumeModel::TurnOnNew();
  EXPECT_FALSE(CostumeModel::CheckNew());
  EXPECT_EQ(CostumeModel::GetList().front()->name(), "Silk");
}
