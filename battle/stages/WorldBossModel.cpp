/*
 * Keeps the world boss ranking and the player's own record in step with the server. A request goes
 * out through AskRanking; its answer arrives in Take, which replaces the list, merges the player's
 * score and then signals onRanking. SetDamage and Follow both end in such a request.
 */
#include "battle/stages/WorldBossModel.h"

#include <algorithm>
#include <limits>

#include "battle/stages/DungeonModel.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/parts/SavedStage.h"
#include "game/server/FirebaseManager.h"
#include "server/PlaceLetter.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"

namespace {

PerRun<std::vector<FResult_TopRanklist>> ranking;

void Take(const FResult_GetWorldRanking& answer) {
  // An empty answer keeps the earlier list and record, and signals nobody.
  if (answer.result.empty()) return;
  const FResult_GetWorldRankingList& told = answer.result.front();
  *ranking = told.result;
  WorldBossInfo& mine = DungeonModel::GetMyWorldBossInfo();
  mine.ranking = static_cast<int>(told.myRanking);
  // He may have fought on another device.
  mine.damageScore = std::max(mine.damageScore, told.myScore);
  WorldBossModel::onRanking();
}

}  // namespace

void WorldBossModel::SetDamage(double damage) {
  WorldBossInfo& mine = DungeonModel::GetMyWorldBossInfo();
  mine.lastPlayDate = DateTimeUtil::NowTicks();
  // The best only rises, and an infinite damage is cut to the largest finite double.
  mine.damageScore =
      std::max(mine.damageScore, std::min(damage, std::numeric_limits<double>::max()));
  SavedPart::SaveToServer(SaveType::Stage, SavePriority::High);
  AskRanking();
}

void WorldBossModel::AskRanking() {
  auto& server = FirebaseManager::Instance();
  // With server index 0 nothing is asked, so no signal follows either.
  if (server.nowServerIdx != 0) server.fun_getWorldRanking(Take);
}

void WorldBossModel::Follow(const Callback<void()>& onAnswer) {
  // Bound before the request, so that the answer finds the new listener.
  onRanking->Rebind(onAnswer);
  AskRanking();
}

const std::vector<FResult_TopRanklist>& WorldBossModel::GetRanking() { return *ranking; }

OrderedMap<int64_t> WorldBossModel::RewardOf(std::string_view letter, int64_t place) {
  // A place without a row, or an unknown letter, gives an empty reward.
  const auto row = DungeonModel::GetRankingData(place);
  if (row && letter == PlaceLetter::day) return row->dailyReward();
  if (row && letter == PlaceLetter::week) return row->weeklyReward();
  return {};
}
