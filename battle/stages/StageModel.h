#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "battle/buffs/BattleBuffModel.h"
#include "battle/dungeons/SweepModel.h"
#include "engine/core/Enum.h"
#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class DB_DungeonType;
class DB_DungeonView;
class DB_Stage;
class DB_StageChapter;
class DB_StageCommon;
class Date;
class StageBaseInfo;
class Table;
class UserInfoStage;
enum class DungeonType : int;

ENUM(StageResult, Lose = 0, Win = 1, Sweep = 2)

// Where the player stands on the road, and the door to every battle: enters it, pays what it earns
// and writes down how far he has come. Sweeps and battle buffs are
// classes of their own, whose calls can be made here as well.
//
//   StageModel::GoDungeon(DungeonType::Normal, -1);   // on to the next stage
class StageModel : public SweepModel, public BattleBuffModel {
 public:
  // --- The stages and their chapters ---

  static RowPtr<DB_Stage> Get(std::string_view name);
  static RowPtr<DB_Stage> Get(int index);
  static RowPtr<DB_StageChapter> GetChapterData(std::string_view name);
  static RowPtr<DB_StageChapter> GetChapterData(int index);
  static RowPtr<DB_StageCommon> GetCommon(std::string_view name);
  static int count();
  static int chapterCount();

  static int64_t GetStageLevel(std::string_view name);
  // The place of its chapter, and its own place there: the 3 and the 7 of stage 3-7.
  static int GetChapter(std::string_view name);
  static int GetChapter(int index);
  static int GetOrder(std::string_view name);
  static int GetOrder(int index);
  // The title's key.
  static std::string GetChapterTitle(int chapterIndex);
  static std::vector<RowPtr<DB_Stage>> GetChapterStageList(std::string_view chapterName);
  static std::vector<RowPtr<DB_Stage>> GetChapterNextStageList();

  // The name of a level's row, in whichever table has the levels of that type. Empty when there is
  // no such stage.
  static std::string GetStageName(DungeonType type, int64_t level);
  static std::string GetDungeonName(DungeonType type);
  // The table of its levels; null for a type without.
  static const Table* LevelsOf(DungeonType type);
  // None for a type without levels.
  static RowPtr<DB_DungeonView> GetView(DungeonType type, std::string_view stageName);
  static RowPtr<DB_DungeonView> GetView(DungeonType type, int64_t level);
  // For one victory.
  static Rewards GetReward(const RowPtr<DB_DungeonView>& view);
  static Rewards GetReward(DungeonType type, int64_t level);
  static Rewards GetReward(DungeonType type, std::string_view stageName);
  // For the player's next victory there.
  static Rewards GetNextReward(DungeonType type, int64_t level);

  // The chapter's title in the player's language, and "3-7". Without a stage, that of the next.
  static std::pair<std::string, std::string> GetStageTitle(int64_t level);
  static std::pair<std::string, std::string> GetStageTitle(std::string_view stageName);
  static std::pair<std::string, std::string> GetStageTitle();
  static RowPtr<DB_StageChapter> GetNextStageChapterData();
  static std::string GetNextStageChapterName();
  static std::string GetNextStageChapterTitle();

  // --- How far the player has come ---

  // Made when missing.
  static RecordPtr<UserInfoStage> GetInfo(DungeonType type);
  static RecordPtr<UserInfoStage> GetNormalStageInfo();
  // 0 before the first victory.
  static int64_t GetHighestStageLevel();
  static int64_t GetLastStageLevel();
  static bool IsLastStageLevel();
  // The stage after the highest, or the last one again.
  static int64_t GetNextStageLevel();
  static RowPtr<DB_Stage> GetNextStageData();
  static RowPtr<DB_Stage> GetNowStageData();

  // The last chapter that is released; 0 when all are.
  static int64_t GetLastChapter();
  static bool IsValidChapter(int64_t chapter);
  static bool IsValidStageOrder(int64_t level);

  // --- Battles ---

  // Enters one; -1 is the level after the highest. False, and nothing happens, when that lies
  // beyond what is released.
  static bool GoDungeon(DungeonType type, int64_t level);
  // What the battle scene is to fight.
  static std::pair<DungeonType, int64_t> GetNowDungeonBattleBaseInfo();
  static RowPtr<DB_DungeonType> GetNowDungeonTypeData();
  static RowPtr<DB_DungeonType> GetDungeonTypeData(DungeonType type);

  static void OnStartDungeon(DungeonType type, int64_t level);
  // Gives the rewards of so many victories and tells what they were.
  static Rewards SetReward(DungeonType type, int64_t level, int64_t count);
  // Takes the ticket.
  static void SetDungeonWin(DungeonType type, int64_t level);
  static void SetHighStage(DungeonType type, int64_t value);
  static void LogDungeonPlay(DungeonType type, int64_t playCount, int64_t stageLevel);
  static void LogPlayData(const StageBaseInfo& stage, Date startTime, int rouletteUseCount,
                          StageResult result, int64_t sweepCount);
  static void LogPlayData(DungeonType type, int64_t level, Date startTime, int rouletteUseCount,
                          StageResult result, int64_t sweepCount);
  static void SetWorldBoss(double clearScore);
};
