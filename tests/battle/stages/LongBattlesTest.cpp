#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoStage.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/scenes/SceneLoader.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/skills/DB_Skill.h"
#include "tests/Trials.h"
#include "tests/TryTap.h"
#include "tests/game/SavedGame.h"

namespace {

// A hero with all that can fight along, who goes from dungeon to dungeon.
class LongBattles : public testing::Test {
 protected:
  LongBattles() {
    Wear(EquippedType::SpiritStone1, {"SpiritStone1", "SpiritStone2", "SpiritStone3"});
    Strengthen();
    GoHome();
  }
  static void Wear(EquippedType first, std::initializer_list<std::string> items) {
    int slot = static_cast<int>(first);
    for (const auto& item : items) {
      InventoryModel::AddInventoryItem(item, int64_t{1}, "test");
      InventoryModel::SetEquipItem(item, static_cast<EquippedType>(slot++));
    }
  }
  // Another ally for each dungeon, and other skills: a summon and a beast.
  static void ChooseParty(int number) {
    const std::string ally =
        DB_Colleague::GetEntity(number % DB_Colleague::CountEntities())->name();
    if (!ColleagueModel::GetInfo(ally)) ColleagueModel::AddNewColleague(ally);
    InventoryModel::SetEquipItem(ally, EquippedType::Colleague);
    Wear(EquippedType::Skill1,
         {DB_Skill::GetEntity(2 * number)->name(), DB_Skill::GetEntity(2 * number + 1)->name()});
  }
  // He wins the first levels and falls at a higher one.
  static void Strengthen() {
    const auto& stats = StatusConnector::Instance()->statusMap;
    stats.Get("AttackDamageIncrease")->SetStatusItem("test", 2e4);
    stats.Get("HealthPowerIncrease")->SetStatusItem("test", 1e6);
  }
  static std::map<std::string, double> Stats() {
    std::map<std::string, double> values;
    for (const auto& stat : StatusConnector::Instance()->infos)
      values[stat->Name()] = StatusConnector::GetValue(stat->Name());
    return values;
  }

  // But for the fight in the town, where coins fly now and then.
  static size_t CountObjects() {
    const auto all = Scenes::All();
    return static_cast<size_t>(std::ranges::count_if(all, [](const SceneObject* object) {
      while (object && object->Name() != "TownBattle") object = object->Parent();
      return !object;
    }));
  }

  void GoHome() {
    game.Screen().Run(2);
    SceneLoader::LoadScene(SceneType::FieldTest);
    game.Screen().Run(2);
  }
  // One dungeon after the other, so many seconds each: again, on to the next floor, or home and
  // back.
  void FightEverywhere(double seconds) {
    for (const auto& dungeon : DungeonModel::GetList()) {
      GoHome();
      ChooseParty(dungeon->Position());
      for (double left = seconds; left > 0; --left) {
        if (SceneLoader::NowScene() == SceneType::FieldTest)
          StageModel::GoDungeon(dungeon->type(),
                                dungeon->type() == DungeonType::WorldBoss ? 1 : -1);
        GoOn();
        for (int frame = 0; frame < 20; ++frame) game.Screen().Frame(0.05);
      }
    }
    GoHome();
  }
  void GoOn() {
    for (const char* way : {"retry", "btnRetry", "btnNextStage", "btnClose"})
      if (TryTap(game.Screen(), way)) return;
  }

  SavedGame game{"FieldTest"};
};

}  // namespace

TEST_F(LongBattles, LeaveTheGameAsItWas) {
  // What is made once is there after a first visit.
  FightEverywhere(30);
  const size_t objects = CountObjects();
  FightEverywhere(Trials(600));
  EXPECT_EQ(CountObjects(), objects);
  EXPECT_EQ(Time::Scale(), 1);
  for (const auto& dungeon : DungeonModel::GetList())
    EXPECT_EQ(DungeonModel::GetHighestStage(dungeon->type()) > 0,
              dungeon->type() != DungeonType::WorldBoss)
        << dungeon->name();
  EXPECT_GT(DungeonModel::GetMyWorldBossInfo().damageScore, 1.2e6);

  // Nothing in them but what the player's state gives.
  const auto stats = Stats();
  game.Restart();
  Strengthen();
  EXPECT_EQ(Stats(), stats);
}
