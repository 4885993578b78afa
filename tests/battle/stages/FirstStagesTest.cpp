#include <gtest/gtest.h>

#include "battle/stages/StageModel.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "progression/growth/GrowthModel.h"
#include "tables/growth/DB_GrowthTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/stages/DB_Stage.h"
#include "tests/battle/stages/Traveller.h"

namespace {

// What a player does with his gold.
void Grow() {
  const auto tier = GrowthModel::GetNowData();
  for (const auto& training : {tier->status1(), tier->status2(), tier->status3()})
    GrowthModel::LevelUp(training, 1);
}

}  // namespace

TEST(FirstStages, AreWonByTheHerosOwnHandAndPayAsTheTablesSay) {
  Traveller player;
  int64_t won = 0;
  CurrencyModel::Subscribe(CurrencyType::Gold,
                           [&](int64_t, int64_t added, std::string_view reason) {
                             if (reason == "Normal") won += added;
                           });
  constexpr int stages = 10;
  const auto hasWon = [] { return StageModel::GetHighestStageLevel() == stages; };
  for (int i = 0; i < 60 && !hasWon(); ++i) {
    Grow();
    player.PlayUntil(hasWon, 5);
  }
  ASSERT_TRUE(hasWon());

  int64_t gold = 0, foes = 0;
  for (int i = 0; i < stages; ++i) {
    gold += *StageModel::Get(i)->clearReward().Find("Gold");
    foes += static_cast<int64_t>(StageModel::Get(i)->enemyDatas().size());
  }
  EXPECT_EQ(won, gold);
  EXPECT_EQ(RequirementItemSO::Get(E_Requirement::MonsterKill)->accumulateValue(), foes)
      << "no stage was lost on the way";
  EXPECT_EQ(RequirementItemSO::Get(E_Requirement::StageClear)->GetNowValueForGoal(), stages);

  const int64_t left = CurrencyModel::GetCount(CurrencyType::Gold);
  player.game.Restart();
  EXPECT_TRUE(hasWon());
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Gold), left);
}
