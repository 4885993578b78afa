#include "battle/dungeons/WorldBossModel.h"

#include <algorithm>
#include <functional>
#include <limits>

#include "battle/dungeons/DungeonModel.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/server/FirebaseManager.h"
#include "server/PlaceLetter.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "tables/dungeons/DB_DungeonWorldBossRival.h"

namespace {

PerRun<std::vector<FResult_TopRanklist>> ranking;

// Between his own weeks.
void AddAllies(std::vector<FResult_TopRanklist>& places) {
  for (const auto& rival : DB_DungeonWorldBossRival::FindEntities()) {
    FResult_TopRanklist ally;
    ally.userID = ally.profileImage = rival->ally();
    ally.damage = rival->damage();
    places.push_back(std::move(ally));
  }
  std::ranges::stable_sort(places, std::greater(), &FResult_TopRanklist::damage);
  for (int64_t rank = 0; FResult_TopRanklist & place : places) place.rank = ++rank;
}

void Take(const FResult_GetWorldRanking& answer) {
  if (answer.result.empty()) return;
  const FResult_GetWorldRankingList& told = answer.result.front();
  *ranking = told.result;
  if (told.isAlone) AddAllies(*ranking);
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
  mine.damageScore =
      std::max(mine.damageScore, std::min(damage, std::numeric_limits<double>::max()));
  SavedPart::SaveToServer(SaveType::Stage, SavePriority::High);
  AskRanking();
}

void WorldBossModel::AskRanking() {
  auto& server = FirebaseManager::Instance();
  if (server.nowServerIdx == 0) return;
  const double best = DungeonModel::GetMyWorldBossInfo().damageScore;
  server.fun_getWorldRanking(CountAlliesAhead(best), Take);
}

void WorldBossModel::Follow(const Callback<void()>& onAnswer) {
  onRanking->Rebind(onAnswer);
  AskRanking();
}

const std::vector<FResult_TopRanklist>& WorldBossModel::GetRanking() { return *ranking; }

int WorldBossModel::CountAlliesAhead(double damage) {
  return static_cast<int>(
      std::ranges::count_if(DB_DungeonWorldBossRival::FindEntities(),
                            [=](const auto& rival) { return rival->damage() > damage; }));
}

OrderedMap<int64_t> WorldBossModel::RewardOf(std::string_view letter, int64_t place) {
  const auto row = DungeonModel::GetRankingData(place);
  if (row && letter == PlaceLetter::day) return row->dailyReward();
  if (row && letter == PlaceLetter::week) return row->weeklyReward();
  return {};
}
