#include <gtest/gtest.h>

#include "framework/saved/UserEquipItem.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "tests/game/HubGame.h"

namespace {

std::map<std::string, double> AllStats() {
  std::map<std::string, double> values;
  for (const auto& [name, stat] : StatusConnector::Instance()->statusMap)
    values[name] = StatusConnector::GetValue(name);
  return values;
}

}  // namespace

TEST(NewPlayer, EarnsSpendsWearsAndCountsAndIsBackWithAllOfIt) {
  HubGame game;
  CurrencyModel::Add({{CurrencyType::Gold, 1000}, {CurrencyType::Ruby, 300}}, "Quest");
  ASSERT_TRUE(
      CurrencyModel::Spend({{CurrencyType::Ruby, 120}, {CurrencyType::Gold, 400}}, "Store", false));
  InventoryModel::AddInventoryItem({{"Weapon3", 2}, {"SkillBox", 5}, {"SpiritStone2", 1}}, "Store");
  InventoryModel::SetEquipItem("Weapon3", EquippedType::Weapon);
  InventoryModel::SetEquipItem("SpiritStone2", EquippedType::SpiritStone1);
  InventoryModel::AddInventoryItem("Summon_Mole", 1, "Store");
  InventoryModel::SetEquipItem("Summon_Mole", EquippedType::Skill2);
  const auto stats = AllStats();
  const BigInteger power = StatusConnector::GetBattlePower();
  game.Restart();
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 180);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), 1600);
  EXPECT_EQ(InventoryModel::GetMyItemCount("Weapon3"), 2);
  EXPECT_EQ(InventoryModel::GetMyItemCount("SkillBox"), 5);
  EXPECT_EQ(InventoryModel::GetEquipItem(EquippedType::Weapon)->identifier, "Weapon3");
  EXPECT_EQ(RequirementItemSO::Get(E_Requirement::SkillEquipAnyone)->accumulateValue(), 1);
  EXPECT_EQ(AllStats(), stats);
  EXPECT_EQ(StatusConnector::GetBattlePower(), power);
}
