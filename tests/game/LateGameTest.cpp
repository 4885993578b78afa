#include <gtest/gtest.h>

#include <map>

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/hero/TierModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/growth/DB_GrowthTier.h"
#include "tables/growth/DB_Research.h"
#include "tables/treasures/DB_Treasure.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"

namespace {

// A player for whom all content is open and who can pay for all of it.
class LateGame : public testing::Test {
 protected:
  LateGame() { Everything::Open(); }

  // Each stat to the last digit.
  static std::map<std::string, std::string> Stats() {
    std::map<std::string, std::string> stats{
        {"battle power", StatusConnector::GetBattlePower().ToString()}};
    for (const auto& [name, stat] : StatusConnector::Instance()->statusMap)
      stats[name] = ToText(StatusConnector::GetValue(name));
    return stats;
  }

  // What a source pushed when something changed is what it pushes when the game starts.
  void ExpectTheSameAfterARestart(const char* what) {
    const auto before = Stats();
    EXPECT_NE(before, last) << what << " changed nothing";
    game.Restart();
    last = Stats();
    for (const auto& [name, value] : before) EXPECT_EQ(last[name], value) << name << ": " << what;
  }

  const LogCapture quiet;
  SavedGame game;
  std::map<std::string, std::string> last;
};

}  // namespace

TEST_F(LateGame, WhoHasEverythingKeepsItAllAtItsHighestLevel) {
  Everything::Give();
  game.Run(0.1);
  ExpectTheSameAfterARestart("everything");
  game.Run(0.1);

  for (const auto& item : EquipmentModel::DataMap())
    EXPECT_TRUE(EquipmentModel::IsMaxLevel(item->name())) << item->name();
  for (const auto& ally : ColleagueModel::GetList())
    EXPECT_FALSE(ColleagueModel::CanLevelUp(ally->name())) << ally->name();
  for (int group = 1; group <= 6; ++group)
    for (const auto& treasure : TreasureModel::GetList(group))
      EXPECT_TRUE(TreasureModel::IsMaxLevel(treasure->name())) << treasure->name();
  for (int i = 0; i < ResearchModel::count(); ++i)
    EXPECT_TRUE(ResearchModel::IsLevelMax(ResearchModel::Get(i)->name()));
  EXPECT_TRUE(GrowthModel::IsMaxPoint());
  EXPECT_EQ(GrowthModel::nowTier(), GrowthModel::lastTier());

  auto& gates = *RequirementSystemSO::Instance();
  for (const auto& [type, gate] : gates.limitationMap)
    EXPECT_TRUE(gates.IsOpen(type)) << gate->name;
  EXPECT_TRUE(gates.waitingList.empty()) << "notices would cover his screen";
}

TEST_F(LateGame, TheHeroIsAsStrongAfterARestartWhateverMadeHimStrong) {
  for (const auto& item : EquipmentModel::DataMap())
    InventoryModel::AddInventoryItem(item->name(), int64_t{100}, "Test");
  for (const auto kind : {InventoryType::Weapon, InventoryType::Armor, InventoryType::Ring,
                          InventoryType::Necklace, InventoryType::Skill})
    EquipmentModel::LevelUpAll(kind, 0);
  for (const char* group : {"Equipment", "Skill", "SpiritStone"})
    EquipmentModel::SetStrongestEquipmentAll(group);
  ExpectTheSameAfterARestart("the strongest gear");
  for (const char* worn : {"Weapon1", "Armor7", "Ring3"}) {
    EquipmentModel::SetEquip(worn);
    for (int i = 0; i < 20; ++i) EquipmentModel::PlayDice(worn);
  }
  EquipmentModel::SetEquip("Armor2");
  CostumeModel::SetCostume("TierCostume003");
  ExpectTheSameAfterARestart("weaker gear with options");

  std::vector<std::string> isNew;
  for (int i = 0; i < 10; ++i) TreasureModel::GachaTreasure(35, isNew);
  for (const auto& treasure : TreasureModel::GetList(1)) {
    EquipmentModel::SetEquip(treasure->name());
    StatusConnector::Instance()->RefreshOrigin(StatusOriginType::treasure);
  }
  ExpectTheSameAfterARestart("treasures");

  for (int tier = 1; tier < 5; ++tier)
    for (const auto& training :
         {GrowthModel::GetNowData()->status1(), GrowthModel::GetNowData()->status2(),
          GrowthModel::GetNowData()->status3()})
      GrowthModel::LevelUp(training, 1000);
  ExpectTheSameAfterARestart("growth");

  for (int i = 0; i < ResearchModel::count(); ++i) {
    const std::string research = ResearchModel::Get(i)->name();
    ResearchModel::StartResearch(research);
    ResearchModel::PurchaseResearch(research);
  }
  ExpectTheSameAfterARestart("research");
  ResearchModel::ResetResearch();
  ExpectTheSameAfterARestart("research forgotten");

  for (int tier = 1; tier < 4; ++tier) {
    Tandrel::GameManager::Instance().nowDungeonLevel = tier;
    TierModel::OnTierBattelEnd();
  }
  ExpectTheSameAfterARestart("promotions");

  for (const char* ally : {"Colleague1", "Colleague2"}) {
    InventoryModel::AddInventoryItem(ally, int64_t{1}, "Test");
    for (int i = 0; i < 20; ++i) ColleagueModel::LevelUp(ally);
    const auto info = ColleagueModel::GetInfo(ally);
    for (const auto& node : ColleagueModel::GetTechTreeDatas(info->techTreeGroup()))
      info->TechTreeLevelUp(node->name);
    EquipmentModel::SetEquip(EquippedType::Colleague, ally);
  }
  ExpectTheSameAfterARestart("allies");
  ColleagueModel::GetInfo("Colleague2")->ResetTechTree();
  ExpectTheSameAfterARestart("an ally that forgot");
}
