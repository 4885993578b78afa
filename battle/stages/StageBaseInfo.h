#pragma once

#include <cstdint>
#include <string>

#include "framework/saved/RecordPtr.h"
#include "framework/time/Date.h"
#include "tables/layer/RowPtr.h"

class DB_DungeonView;
class DB_StageDifficulty;
class DB_StageEnemy;
class EnemyInfo;
class StageBattleInfo;
class UserInfoStage;
enum class DungeonType : int;

// What a battle is built from: a stage of the road, or one level of a dungeon. A battle makes a new
// one for every stage that it enters.
class StageBaseInfo {
 public:
  explicit StageBaseInfo(DungeonType type);
  virtual ~StageBaseInfo() = default;

  const DungeonType type;
  // The type's, under which the player's progress is kept.
  const std::string name;
  // Its row.
  std::string stageName;
  // What players call it.
  std::string localizedName;
  // None for a kind of battle that the player has never fought.
  RecordPtr<UserInfoStage> stageInfoStage;

  // Seconds until it is lost.
  float duration = 0;
  int waveCount = 0;
  // How many foes stand on the field at most, and how far apart they come.
  int enemySpawnMaxCount = 0;
  bool HasEnemySpawnMax() const { return enemySpawnMaxCount > 0; }
  float enemySpawnInterval = 0;
  RowPtr<DB_StageDifficulty> stageDifficulty;

  int EnemyTotalCount() const;
  // How many have come once that wave is there; with the last one, all.
  int EnemyCountUpTo(int wave) const;
  virtual int64_t Level() const;
  // The next foe, which then counts as spawned. Only while there are any left.
  EnemyInfo GetNewEnemy(StageBattleInfo& battleInfo) const;

  // The player's progress. What he writes here is saved soon; the stages only ever rise.
  int64_t HighestStage() const;
  int64_t LastRewardedStage() const;
  int64_t LastPlayStage() const;
  Date LastPlayDate() const;
  void SetHighestStage(int64_t stage);
  void SetLastRewardedStage(int64_t stage);
  void SetLastPlayStage(int64_t stage);
  void SetLastPlayDate(Date date);

 protected:
  // Fills in what the stage's row says.
  void SetView(const RowPtr<DB_DungeonView>& row);
  // Stages know their foes by numbers.
  static RowPtr<DB_StageEnemy> FindEnemy(int number);
  // Which one comes, where the stage asks for that one.
  virtual int ChooseEnemy(int number) const { return number; }

  RowPtr<DB_DungeonView> view;

 private:
  void Save() const;
};
