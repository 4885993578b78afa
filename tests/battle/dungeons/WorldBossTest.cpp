#include <gtest/gtest.h>

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/WorldBossBattle.h"
#include "battle/dungeons/WorldBossGaugeBar.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/foes/WorldBossBehaviour.h"
#include "battle/hits/ActionInfo.h"
#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/ui/Image.h"
#include "game/fronts/StagePanelConnector.h"
#include "game/stats/StatusConnector.h"
#include "tests/game/SavedGame.h"
#include "ui/hud/battle/StagePanel.h"

namespace {

class WorldBoss : public testing::Test {
 protected:
  WorldBoss() {
    game.Screen().Run(2);
    StatusConnector::Instance()->statusMap.Get("HealthPowerIncrease")->SetStatusItem("test", 1e9);
    StageModel::GoDungeon(DungeonType::WorldBoss, 1);
    Begin();
  }
  void Begin() {
    const auto isOn = [&] {
      battle = Scenes::FindActive<WorldBossBattle>();
      return battle && battle->isGameOn;
    };
    if (!game.Screen().RunUntil(isOn, 20)) throw std::runtime_error("there is no fight");
    boss = Scenes::FindActive<WorldBossBehaviour>();
  }
  void Hit(double damage, float delay = 0) {
    const auto hit = std::make_shared<ActionInfo>();
    hit->Damage = damage;
    hit->DelayDuration = delay;
    boss->UnderAttack(hit);
  }
  double Score() { return boss->gaugeBar->GetTotalDamage(); }
  // Ends the fight and reads what the player is told.
  std::string Result() {
    battle->LoseBattle();
    game.Screen().RunUntil([&] { return game.Screen().IsShown("textNowScore"); });
    game.Screen().Run(1);
    return game.Screen().Label("textNowScore") + " / " + game.Screen().Label("textHighScore") +
           (game.Screen().IsShown("goNewHighScore") ? " new" : "");
  }

  SavedGame game{"FieldTest"};
  Ref<WorldBossBattle> battle;
  Ref<WorldBossBehaviour> boss;
};

}  // namespace

TEST_F(WorldBoss, BarsFollowEachOtherEachTwiceAsLong) {
  WorldBossGaugeBar& bar = *boss->gaugeBar;
  const struct {
    double damage, total, left;
    int level;
    float fill;
  } cases[] = {{50, 150, 150, 1, 0.375f},
               {300, 450, 250, 2, 0.3125f},
               {250, 700, 800, 3, 0.5f},
               {1e30, 1e30, 0, 93, 0}};
  bar.InitHp(100, 2);
  for (const auto& one : cases) {
    bar.TakeDamage(one.damage);
    EXPECT_DOUBLE_EQ(bar.GetTotalDamage(), one.total);
    EXPECT_EQ(bar.currentLevel, one.level) << one.damage;
    if (one.left == 0) continue;
    EXPECT_EQ(bar.HpNow, one.left);
    EXPECT_FLOAT_EQ(bar.imgGauge->fill, one.fill);
  }
  // Bars that do not grow would never end.
  EXPECT_THROW(bar.InitHp(0, 2), std::invalid_argument);
  EXPECT_THROW(bar.InitHp(100, 1), std::invalid_argument);
}

TEST_F(WorldBoss, CountsEachHitWhenItLandsAndNeverFalls) {
  StatusConnector::Instance()->statusMap.Get("BossEnemyAttackDamage")->SetStatusItem("test", 0.5);
  const double before = Score();
  Hit(1000, 0.5);
  EXPECT_EQ(Score(), before);
  game.Screen().Run(0.6);
  EXPECT_GE(Score(), before + 1500);
  Hit(1e12);
  EXPECT_FALSE(boss->IsDead());
  EXPECT_TRUE(battle->EnemySpawner()->IsExistEnemy(99, false));
}

TEST_F(WorldBoss, KeepsTheBestFightOfTheWeek) {
  Hit(4e6);
  game.Screen().Run(10);
  EXPECT_LT(StagePanelConnector::controller->gaugeBoss->fill, 0.9) << "the clock runs";
  EXPECT_EQ(Result(), "5.10M / 5.10M new");
  game.Screen().Tap("btnRetry");
  Begin();
  Hit(1e6);
  EXPECT_EQ(Result(), "2.10M / 5.10M");
  // Each week counts anew.
  Time::ShiftDevice(7 * 86400);
  game.Screen().Tap("btnRetry");
  Begin();
  EXPECT_EQ(Result(), "1.10M / 1.10M new");
}
