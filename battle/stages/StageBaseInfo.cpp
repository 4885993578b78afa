/*
 * Gives battles one way to read a stage's foes, waves and level, and the player's record for that
 * type of battle. The constructor looks the record up by the type's name; a derived class then has
 * to call SetView, because the counts, the level and the foes are read from that row. Progress
 * setters write to the record and ask for a save at once.
 */
#include "battle/stages/StageBaseInfo.h"

#include <numeric>

#include "battle/stages/EnemyInfo.h"
#include "battle/stages/StageBattleInfo.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/UserInfoStage.h"
#include "tables/dungeons/DB_DungeonView.h"
#include "tables/stages/DB_StageEnemy.h"

StageBaseInfo::StageBaseInfo(DungeonType type)
    : type(type),
      name(EnumName(type)),
      stageInfoStage(FindRecord(SavedStage::Instance().stages, name)) {}

void StageBaseInfo::SetView(const RowPtr<DB_DungeonView>& row) {
  view = row;
  stageName = row->name();
  stageDifficulty = DB_StageDifficulty::GetEntity(row->difficultyData());
  waveCount = static_cast<int>(row->waveEnemyCount().size());
}

int StageBaseInfo::EnemyTotalCount() const { return static_cast<int>(view->enemyDatas().size()); }

// Waves count from 0. With waves of 3, 4 and 5 foes, wave 1 gives 3 + 4 = 7, and wave 2, the last,
// gives the length of the foe list.
int StageBaseInfo::EnemyCountUpTo(int wave) const {
  const auto& waves = view->waveEnemyCount();
  if (wave + 1 >= waveCount) return EnemyTotalCount();
  return std::accumulate(waves.begin(), waves.begin() + wave + 1, 0);
}

int64_t StageBaseInfo::Level() const { return view->level(); }

RowPtr<DB_StageEnemy> StageBaseInfo::FindEnemy(int number) {
  return DB_StageEnemy::GetEntity("Enemy" + std::to_string(number));
}

// The spawn counter is also the index into the foe list. ChooseEnemy may swap the foe, but index
// and count go on as if it hadn't.
EnemyInfo StageBaseInfo::GetNewEnemy(StageBattleInfo& battleInfo) const {
  const int index = battleInfo.nowSpawnedEnemyCount;
  const auto row = FindEnemy(ChooseEnemy(view->enemyDatas().at(index)));
  EnemyInfo enemy;
  enemy.Set(row->name(), index, *stageDifficulty);
  ++battleInfo.nowSpawnedEnemyCount;
  return enemy;
}

// --- The player's progress ---

int64_t StageBaseInfo::HighestStage() const { return stageInfoStage->highestStage; }
int64_t StageBaseInfo::LastRewardedStage() const { return stageInfoStage->lastRewardedStage; }
int64_t StageBaseInfo::LastPlayStage() const { return stageInfoStage->lastPlayStage; }
Date StageBaseInfo::LastPlayDate() const {
  return DateTimeUtil::ToDateTime(stageInfoStage->lastPlayDate);
}

void StageBaseInfo::SetHighestStage(int64_t stage) {
  stageInfoStage->SetHighestStage(stage, name);
  Save();
}
void StageBaseInfo::SetLastRewardedStage(int64_t stage) {
  stageInfoStage->SetLastRewardedStage(stage, name);
  Save();
}
void StageBaseInfo::SetLastPlayStage(int64_t stage) {
  stageInfoStage->SetLastPlayStage(stage, name);
  Save();
}
void StageBaseInfo::SetLastPlayDate(Date date) {
  stageInfoStage->SetLastPlayDate(date, name);
  Save();
}

void StageBaseInfo::Save() const { SavedPart::SaveToServer(SaveType::Stage, SavePriority::High); }
