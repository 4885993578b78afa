/*
 * Turns one row of the stage table into the settings of a battle on the road. The constructor and
 * later changes of stage both go through SetStage, which fills the base class's view first, then
 * works out names, limits and time. Cheats can replace the crowd limit and the foes.
 */
#include "battle/stages/NormalStageInfo.h"

#include "battle/stages/EnemyInfo.h"
#include "engine/core/Log.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/text/StringUtil.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageCommon.h"
#include "tables/stages/DB_StageEnemy.h"

namespace {

const CheatSO& Cheats() { return *Tandrel::GameManager::Instance().cheat; }

}  // namespace

NormalStageInfo::NormalStageInfo(std::string_view stageName) : StageBaseInfo(DungeonType::Normal) {
  SetStage(stageName);
}

void NormalStageInfo::SetStage(std::string_view newStageName) {
  stageData = DB_Stage::GetEntity(newStageName);
  SetView(stageData);
  chapterData = DB_StageChapter::GetEntity(stageData->chapterName());
  localizedName =
      Tandrel::StringUtil::Format("{0}-{1} {2}", chapterData->order(), stageData->orderInChapter(),
                                  Tandrel::StringUtil::Local(chapterData->titleLocalizationKey()));

  // A forced count of 0 or less means no cheat, and the table's limit holds.
  const int forced = Cheats().forceEnemyMaxCount();
  enemySpawnMaxCount =
      forced > 0 ? forced : static_cast<int>(DB_StageCommon::Need<"StageEmemyMax">().value());
  enemySpawnInterval =
      stageData->intervalMultiplier() * GameConfig::Instance()->enemyGroupXIntervalOfUnit;
  if (enemySpawnInterval == 0) {
    Log::Error("foes of " + stageData->name() + " stand 0 apart");
    enemySpawnInterval = 1;
  }
  // Has to come before the duration, which depends on hasBoss.
  FindBoss();
  duration = hasBoss ? DB_StageCommon::Need<"BossTypeLimitTime">().value()
                     : DB_StageCommon::Need<"NormalTypeLimitTime">().value();
}

// Clears the old result first, since SetStage may run again on the same object. With several
// bosses, the last one's figure stays.
void NormalStageInfo::FindBoss() {
  hasBoss = false;
  bossSO.clear();
  for (const int number : stageData->enemyDatas()) {
    const auto enemy = FindEnemy(number);
    if (!IsBossType(enemy->enemyType())) continue;
    hasBoss = true;
    bossSO = enemy->spineSO();
  }
}

// A forced number of 0 stands for foe 1. FindBoss doesn't ask here, so the time limit still
// follows the stage's own foes.
int NormalStageInfo::ChooseEnemy(int number) const {
  if (!Cheats().forceEnemy()) return number;
  return Cheats().forceEnemyNum == 0 ? 1 : Cheats().forceEnemyNum;
}
