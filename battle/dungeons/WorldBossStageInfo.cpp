#include "battle/dungeons/WorldBossStageInfo.h"

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "tables/dungeons/DB_DungeonType.h"

WorldBossStageInfo::WorldBossStageInfo() : StageBaseInfo(DungeonType::WorldBoss) {
  stageName = StageModel::GetStageName(type, 1);
  localizedName = DungeonModel::GetWorldBossTitleText();
  duration = static_cast<float>(StageModel::GetDungeonTypeData(type)->limitTime());
}
