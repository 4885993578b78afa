#include <gtest/gtest.h>

#include "battle/dungeons/DungeonStageInfo.h"
#include "battle/stages/EnemyInfo.h"
#include "battle/stages/NormalStageInfo.h"
#include "battle/stages/StageBattleInfo.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageCommon.h"
#include "tables/stages/DB_StageEnemy.h"
#include "tests/game/SavedGame.h"

namespace {

class StageInfos : public testing::Test {
 protected:
  StageInfos() {
    DB_StageEnemy::Meta().Define(
        "name,order,enemyType,spineSO,hpMultiplier,attackDamageMultiplier,criticalRate\n"
        "Enemy1,1,Normal,Slime_Fire,1,1,0.1\n"
        "Enemy2,2,Boss,Boss1,2,3,0.2\n"
        "Enemy3,3,WorldBoss,WorldBoss,2,3,0.3\n");
    DB_StageDifficulty::Meta().Define(
        "name,baseHpNormal,baseHpBoss,baseAttackDamageNormal,baseAttackDamageBoss\n"
        "Hard,10,1000,5,50\n");
    DB_StageCommon::Meta().Define(
        "name,value\nStageEmemyMax,7.9\nBossTypeLimitTime,60\nNormalTypeLimitTime,40\n");
    DB_StageChapter::Meta().Define("name,order,titleLocalizationKey\nDesert,3,\n");
    DB_Stage::Meta().Define(
        "name,level,chapterName,orderInChapter,enemyDatas,waveEnemyCount,difficultyData,"
        "intervalMultiplier\n"
        "Plain,11,Desert,7,\"1, 1\",\"1, 1\",Hard,2\n"
        "Bosses,12,Desert,8,\"2, 1, 3, 1\",\"2, 2\",Hard,1\n");
  }
  ~StageInfos() override {
    for (Table* table : {&DB_StageEnemy::Meta(), &DB_StageDifficulty::Meta(),
                         &DB_StageCommon::Meta(), &DB_StageChapter::Meta(), &DB_Stage::Meta()})
      table->Unload();
  }
  SavedGame game;
};

}  // namespace

TEST_F(StageInfos, ABossGivesItsStageMoreTime) {
  const NormalStageInfo plain("Plain");
  EXPECT_FALSE(plain.hasBoss);
  EXPECT_EQ(plain.bossSO, "");
  EXPECT_EQ(plain.duration, 40);
  EXPECT_EQ(plain.localizedName.substr(0, 4), "3-7 ");
  EXPECT_EQ(plain.enemySpawnMaxCount, 7);
  EXPECT_EQ(plain.enemySpawnInterval, 2 * GameConfig::Instance()->enemyGroupXIntervalOfUnit);

  const NormalStageInfo bosses("Bosses");
  EXPECT_EQ(bosses.bossSO, "WorldBoss") << "the last one";
  EXPECT_EQ(bosses.duration, 60);
  EXPECT_EQ(bosses.Level(), 12);
}

TEST_F(StageInfos, FoesComeInTheirOrderAndAsStrongAsTheirStageMakesThem) {
  const NormalStageInfo stage("Bosses");
  StageBattleInfo battle(12, true);
  const struct {
    const char* name;
    double hp, atk, criticalRate;
  } expected[] = {{"Enemy2", 2000, 150, 0.2f}, {"Enemy1", 10, 5, 0.1f}, {"Enemy3", 20, 15, 0.3f}};
  for (const auto& one : expected) {
    const EnemyInfo foe = stage.GetNewEnemy(battle);
    EXPECT_EQ(foe.enemyName, one.name);
    EXPECT_EQ(foe.hp, one.hp) << one.name;
    EXPECT_EQ(foe.atk, one.atk) << one.name;
    EXPECT_EQ(foe.criticalRate, one.criticalRate) << one.name;
  }
  EXPECT_EQ(battle.nowSpawnedEnemyCount, 3);

  GameConfig::Instance()->isDevBuild = true;
  Tandrel::GameManager::Instance().cheat->_forceEnemy = true;
  EXPECT_EQ(stage.GetNewEnemy(battle).enemyName, "Enemy1") << "developers see the first one only";
}

TEST(DungeonStages, AreFoughtByTheirDungeonsRules) {
  SavedGame game;
  DungeonStageInfo level(12, DungeonType::Ruby);
  EXPECT_EQ(level.stageName, "DungeonRuby12");
  EXPECT_EQ(level.Level(), 12);
  EXPECT_EQ(level.duration, 60);
  EXPECT_TRUE(level.localizedName.ends_with(" Lv. 12")) << level.localizedName;
  StageBattleInfo battle(12, true);
  while (battle.nowSpawnedEnemyCount < level.EnemyTotalCount())
    EXPECT_GT(level.GetNewEnemy(battle).hp, 0);
}
