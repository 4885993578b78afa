/*
 * Answers questions about stages, pays out victories and passes the chosen battle from one scene
 * to the next. It keeps no state of its own: stages come from the tables, progress from the saved
 * record behind GetInfo, and the battle to fight lies in the GameManager. GoDungeon writes that
 * choice there and loads the scene, and GetNowDungeonBattleBaseInfo reads it back. After a victory
 * on the road, rewards have to be worked out before SetHighStage, because GetNextReward compares
 * the level with the highest one cleared.
 */
#include "battle/stages/StageModel.h"

#include <algorithm>

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/Defeats.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/core/Log.h"
#include "engine/system/JsonValue.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoStage.h"
#include "game/scenes/SceneLoader.h"
#include "game/server/FirebaseManager.h"
#include "game/server/RubyLogType.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/items/CurrencyType.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageCommon.h"

using Tandrel::GameManager;
using Tandrel::StringUtil;

namespace {

std::string InChapter(const DB_Stage& stage) {
  return std::to_string(StageModel::GetChapter(stage.name())) + "-" +
         std::to_string(stage.orderInChapter());
}

void Count(E_Requirement counter, int64_t value) {
  RequirementItemSO::Get(counter)->LogValue(value);
}

// The counter of that name, such as DungeonRubyClearCount, if the game has one for the type.
std::optional<E_Requirement> CounterOf(DungeonType type, std::string_view what) {
  return EnumParse<E_Requirement>(StageModel::GetDungeonName(type).append(what));
}

// Tells the ruby log where rubies came from. Types without a source of their own, the road among
// them, count as StageClear.
RubyLogType RubiesFrom(DungeonType type) {
  if (type == DungeonType::Ruby) return RubyLogType::RubyDungeon;
  if (type == DungeonType::InfiniteTower) return RubyLogType::InfiniteTower;
  return RubyLogType::StageClear;
}

// Only the road and the world boss have scenes of their own; the other types share the dungeon
// scene.
SceneType GetSceneType(DungeonType type) {
  if (type == DungeonType::Normal) return SceneType::NormalStage;
  return type == DungeonType::WorldBoss ? SceneType::WorldBoss : SceneType::Dungeon;
}

}  // namespace

// --- The stages and their chapters ---

RowPtr<DB_Stage> StageModel::Get(std::string_view name) { return DB_Stage::GetEntity(name); }
RowPtr<DB_Stage> StageModel::Get(int index) { return DB_Stage::GetEntity(index); }
RowPtr<DB_StageChapter> StageModel::GetChapterData(std::string_view name) {
  return DB_StageChapter::GetEntity(name);
}
RowPtr<DB_StageChapter> StageModel::GetChapterData(int index) {
  return DB_StageChapter::GetEntity(index);
}
RowPtr<DB_StageCommon> StageModel::GetCommon(std::string_view name) {
  return DB_StageCommon::GetEntity(name);
}
int StageModel::count() { return DB_Stage::CountEntities(); }
int StageModel::chapterCount() { return DB_StageChapter::CountEntities(); }

int64_t StageModel::GetStageLevel(std::string_view name) { return Get(name)->level(); }
// Takes two look-ups: the stage's row names its chapter, and the chapter's row knows its place.
int StageModel::GetChapter(std::string_view name) {
  return GetChapterData(Get(name)->chapterName())->order();
}
int StageModel::GetChapter(int index) { return GetChapter(Get(index)->name()); }
int StageModel::GetOrder(std::string_view name) { return Get(name)->orderInChapter(); }
int StageModel::GetOrder(int index) { return Get(index)->orderInChapter(); }

std::string StageModel::GetChapterTitle(int chapterIndex) {
  return GetChapterData(chapterIndex)->titleLocalizationKey();
}

std::vector<RowPtr<DB_Stage>> StageModel::GetChapterStageList(std::string_view chapterName) {
  return DB_Stage::FindEntities([&](const auto& row) { return row.chapterName() == chapterName; });
}

// Follows the next stage, not the last one cleared: once a chapter's final stage is won, this
// lists the following chapter, if that is open.
std::vector<RowPtr<DB_Stage>> StageModel::GetChapterNextStageList() {
  return GetChapterStageList(GetNextStageData()->chapterName());
}

// The road is searched for the row with that level, while a dungeon's name is simply put together,
// so level 5 of Ruby gives "DungeonRuby5" whether or not such a row exists. GetView is what finds
// out.
std::string StageModel::GetStageName(DungeonType type, int64_t level) {
  if (type != DungeonType::Normal) return GetDungeonName(type) + std::to_string(level);
  const auto row = DB_Stage::FindEntity([=](const auto& one) { return one.level() == level; });
  return row ? row->name() : "";
}

std::string StageModel::GetDungeonName(DungeonType type) { return "Dungeon" + EnumName(type); }

const Table* StageModel::LevelsOf(DungeonType type) {
  return type == DungeonType::Normal ? &DB_Stage::Meta() : Tables::Find(GetDungeonName(type));
}

// Null also when the table has no row of that name, or when its rows aren't dungeon views.
RowPtr<DB_DungeonView> StageModel::GetView(DungeonType type, std::string_view stageName) {
  const Table* levels = LevelsOf(type);
  return levels ? dynamic_cast<const DB_DungeonView*>(levels->Find(stageName)) : nullptr;
}

RowPtr<DB_DungeonView> StageModel::GetView(DungeonType type, int64_t level) {
  return GetView(type, GetStageName(type, level));
}

StageModel::Rewards StageModel::GetReward(const RowPtr<DB_DungeonView>& view) {
  Rewards reward;
  for (const auto& [item, amount] : view->clearReward())
    InventoryModel::AddItemInResult(reward, item, amount);
  return reward;
}
StageModel::Rewards StageModel::GetReward(DungeonType type, int64_t level) {
  return GetReward(GetView(type, level));
}
StageModel::Rewards StageModel::GetReward(DungeonType type, std::string_view stageName) {
  return GetReward(GetView(type, stageName));
}

std::pair<std::string, std::string> StageModel::GetStageTitle(int64_t level) {
  return GetStageTitle(GetStageName(DungeonType::Normal, level));
}

std::pair<std::string, std::string> StageModel::GetStageTitle(std::string_view stageName) {
  const auto stage = Get(stageName);
  const auto chapter = GetChapterData(stage->chapterName());
  return {StringUtil::GetString(chapter->titleLocalizationKey()), InChapter(*stage)};
}

std::pair<std::string, std::string> StageModel::GetStageTitle() {
  return GetStageTitle(GetNextStageData()->name());
}

RowPtr<DB_StageChapter> StageModel::GetNextStageChapterData() {
  return GetChapterData(GetNextStageChapterName());
}
std::string StageModel::GetNextStageChapterName() { return GetNextStageData()->chapterName(); }
std::string StageModel::GetNextStageChapterTitle() {
  return StringUtil::GetString(GetNextStageChapterData()->titleLocalizationKey());
}

// --- How far the player has come ---

RecordPtr<UserInfoStage> StageModel::GetInfo(DungeonType type) {
  return DungeonModel::GetMyStageInfo(type);
}
RecordPtr<UserInfoStage> StageModel::GetNormalStageInfo() { return GetInfo(DungeonType::Normal); }

int64_t StageModel::GetHighestStageLevel() { return GetNormalStageInfo()->highestStage; }
// The lower of two ends: the level of the table's last row and the last level released. This takes
// the rows to be in rising order of level.
int64_t StageModel::GetLastStageLevel() {
  // Chapters may lie ready that are not open yet.
  return std::min(Get(count() - 1)->level(),
                  DungeonModel::GetLastValidStageLevel(DungeonType::Normal));
}
bool StageModel::IsLastStageLevel() { return GetHighestStageLevel() >= GetLastStageLevel(); }
// With stage 41 cleared this is 42. With the last stage, say 200, cleared, 201 is cut back to 200,
// so the road repeats it.
int64_t StageModel::GetNextStageLevel() {
  return std::min(GetHighestStageLevel() + 1, GetLastStageLevel());
}
// Rows are counted from 0 and levels from 1, so level 42 is the row at index 41. This holds only
// while the table lists its levels in order and without gaps.
RowPtr<DB_Stage> StageModel::GetNextStageData() {
  return Get(static_cast<int>(GetNextStageLevel() - 1));
}
// Once all are cleared there is none after the highest: the last one it is, again.
RowPtr<DB_Stage> StageModel::GetNowStageData() { return GetNextStageData(); }

// A missing entry gives 0, which IsValidChapter takes as no limit.
int64_t StageModel::GetLastChapter() {
  const auto& released = RequirementSystemSO::Instance()->levelMaxEtcMap;
  const auto found = released.find("LastChapter");
  return found == released.end() ? 0 : found->second;
}

bool StageModel::IsValidChapter(int64_t chapter) {
  const int64_t last = GetLastChapter();
  return last == 0 || chapter <= last;
}

// The name is tested first, since GetChapter needs a row to look up.
bool StageModel::IsValidStageOrder(int64_t level) {
  const std::string name = GetStageName(DungeonType::Normal, level);
  return !name.empty() && IsValidChapter(GetChapter(name));
}

// --- Battles ---

bool StageModel::GoDungeon(DungeonType type, int64_t level) {
  const int64_t last = DungeonModel::GetLastValidStageLevel(type);
  // A level of -1 always passes this test, so the next one has to work out whether there is a
  // level after the highest.
  if (level > last) {
    Log::Error(EnumName(type) + " ends before level " + std::to_string(level));
    return false;
  }
  // With 10 levels released and 10 cleared, -1 would mean level 11, so it is turned down.
  if (level == -1 && GetInfo(type)->highestStage >= last) {
    Log::Error(EnumName(type) + " has no level after its last, " + std::to_string(last));
    return false;
  }

  GameManager& root = GameManager::Instance();
  // The running battle ends before the new choice is written, so EndBattle still finds its own
  // type and level in the GameManager.
  if (GameManager::isBattleScene() && root.nowBattle) root.nowBattle->EndBattle();
  root.nowDungeon = type;
  root.nowDungeonLevel = level;
  // The fight that this one ends leads nowhere any more.
  root.afterBattleSceneEvent = {};
  // Comes last, once the GameManager holds all that the new scene will read.
  SceneLoader::LoadScene(GetSceneType(type));
  return true;
}

// The level is a reference into the GameManager, so the answer is written back. With 6 cleared, -1
// becomes 7 and stays 7 for later calls, even after a victory raises the highest level. A level of
// 0 becomes 1. Nothing is capped here; GoDungeon has already turned down what lies beyond the end.
std::pair<DungeonType, int64_t> StageModel::GetNowDungeonBattleBaseInfo() {
  GameManager& root = GameManager::Instance();
  int64_t& level = root.nowDungeonLevel;
  if (level == 0) level = 1;
  if (level < 0) level = GetInfo(root.nowDungeon)->highestStage + 1;
  return {root.nowDungeon, level};
}

RowPtr<DB_DungeonType> StageModel::GetNowDungeonTypeData() {
  return GetDungeonTypeData(GameManager::Instance().nowDungeon);
}

RowPtr<DB_DungeonType> StageModel::GetDungeonTypeData(DungeonType type) {
  return DB_DungeonType::FindEntity([=](const auto& row) { return row.type() == type; });
}

// Entering a dungeon also puts away the notice at its gate. Each start counts towards the total of
// all dungeons, and towards the type's own counter if there is one.
void StageModel::OnStartDungeon(DungeonType type, int64_t) {
  RequirementSystemSO::Instance()->ForgetNotice(GateName(GetDungeonName(type)));
  Count(E_Requirement::DungeonPlayCountAnyone, 1);
  // Tier's counter doesn't follow the naming pattern that CounterOf builds, so it is picked by
  // hand.
  const auto counter = type == DungeonType::Tier ? E_Requirement::DungeonTier1PlayCount
                                                 : CounterOf(type, "PlayCount");
  if (counter) Count(*counter, 1);
}

// Has to be asked before the victory is written down. With 41 as the highest stage, level 42 still
// pays its rubies; once SetHighStage has stored 42, the same call leaves them out.
StageModel::Rewards StageModel::GetNextReward(DungeonType type, int64_t level) {
  Rewards reward = GetReward(type, level);
  // The road's last stage can be fought for ever, and who is through with it is rich in rubies.
  if (type == DungeonType::Normal && level <= GetHighestStageLevel()) reward.Remove("Ruby");
  return reward;
}

// Each amount is multiplied by the count: 3 victories at 50 gold give 150. The result is only a
// report for the caller; AddInventoryItem is what pays.
StageModel::Rewards StageModel::SetReward(DungeonType type, int64_t level, int64_t count) {
  Rewards result;
  // A failure ends the payout but not the battle: it is logged, and what was handed out before it
  // stays both with the player and in the result.
  try {
    for (const auto& [item, amount] : GetNextReward(type, level)) {
      InventoryModel::AddItemInResult(result, item, amount * count);
      InventoryModel::AddInventoryItem(item, amount * count, EnumName(type));
      if (item == "Ruby") FirebaseManager::Instance().LogRubyData(amount, RubiesFrom(type));
    }
  } catch (const std::exception& failure) {
    Log::Error("no reward for level " + std::to_string(level) + " of " + EnumName(type) + ": " +
               failure.what());
  }
  return result;
}

// Spends one ticket of the type's own kind. The text tells the currency log the reason, such as
// "Dungeon_Ruby_Win".
void StageModel::SetDungeonWin(DungeonType type, int64_t) {
  CurrencyModel::Spend(DungeonModel::GetTicketType(type), 1, "Dungeon_" + EnumName(type) + "_Win",
                       false);
}

// Stores the new highest level, then counts the clear, and asks for the save at the end. For the
// road, it also reports the stage and fetches the player's ranking anew.
void StageModel::SetHighStage(DungeonType type, int64_t value) {
  GetInfo(type)->SetHighestStage(value, "Clear");
  if (type == DungeonType::Normal) {
    FirebaseManager::Instance().LogStageEvent(value);
    FirebaseManager::Instance().fun_getMyStageRanking();
  }
  LogDungeonPlay(type, 1, value);
  SavedPart::SaveToServer(SaveType::Stage, SavePriority::High);
}

// Clear counters are touched only for types that have a ClearCount; such a type needs a Clear
// counter too, because that one is used without a test. A stage level of 0 leaves the Clear
// counter alone. The road goes on to its own two counters at the end.
void StageModel::LogDungeonPlay(DungeonType type, int64_t playCount, int64_t stageLevel) {
  if (const auto clearCount = CounterOf(type, "ClearCount")) {
    Count(E_Requirement::DungeonClearCountAnyone, playCount);
    Count(*clearCount, 1);
    if (stageLevel != 0) Count(*CounterOf(type, "Clear"), stageLevel);
  }
  Count(E_Requirement::DungeonPlayCountAnyone, 1);
  if (type != DungeonType::Normal) return;
  Count(E_Requirement::StageClear, stageLevel);
  Count(E_Requirement::StageClearCount, 1);
}

void StageModel::LogPlayData(const StageBaseInfo& stage, Date startTime, int rouletteUseCount,
                             StageResult result, int64_t sweepCount) {
  LogPlayData(stage.type, stage.Level(), startTime, rouletteUseCount, result, sweepCount);
}

// Defeats hears of every result, victories and sweeps included, before the report goes out. Battle
// power and the three stats are read at this moment, so they show the player as he is now, not as
// he was at startTime.
void StageModel::LogPlayData(DungeonType type, int64_t level, Date startTime, int rouletteUseCount,
                             StageResult result, int64_t sweepCount) {
  Defeats::Note(type, result);
  FirebaseManager::Instance().LogPlayData(JsonValue::Object({
      {"battle_type", EnumName(type)},
      {"battle_stage", level},
      {"battle_start", DateTimeUtil::GetStringForDateTimeOffset(startTime)},
      {"battle_roullet_use_count", rouletteUseCount},
      {"battle_result", static_cast<int>(result)},
      {"battle_sweep_count", sweepCount},
      {"battlepower", StatusConnector::GetBattlePower().ToString()},
      {"AttackDamage", StatusConnector::GetValue(FinalStatusType::AttackDamage)},
      {"HealthPower", StatusConnector::GetValue(FinalStatusType::HealthPower)},
      {"Defence", StatusConnector::GetValue(FinalStatusType::Defence)},
  }));
}

void StageModel::SetWorldBoss(double) { Count(E_Requirement::DungeonWorldBossPlayCount, 1); }
