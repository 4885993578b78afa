#include "game/fronts/PopupConnector.h"
#include "game/text/NumberDisplay.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/screens/stage/Popup_Ranking.h"
#include "ui/screens/stage/UI_RankingPanel.h"

namespace {

class Rankings : public ScreenTest {
 protected:
  Rankings() { BeginGame(); }
};

TEST_F(Rankings, PlayersStandByTheirPlacesAndNobodyBeyondTheRoad) {
  const auto player = [](int64_t rank, int stage, const char* name) {
    FResult_TopRanklist place;
    place.userID = name;
    place.userName = name;
    place.stage = stage;
    place.rank = rank;
    place.power = "12.3M";
    return place;
  };
  // In the ranking of the world boss, one of the player's own weeks.
  FResult_TopRanklist week = player(5, 0, "Fox");
  week.damage = 1e40;
  week.weeksAgo = 2;
  PopupConnector::Show<Popup_Ranking>()->Set(
      7, {player(4, 0, "Nobody"), player(1, 100000, "<size=300>Moon"), player(2, 21, "Fox"), week});
  game.Run(0.5);
  EXPECT_EQ(game.Label("0/rankLabel"), "1");
  EXPECT_EQ(game.Label("0/userName"), "<size=300>Moon");
  EXPECT_NE(game.Label("0/score"), game.Label("1/score"));
  EXPECT_TRUE(game.IsShown("1/rankIcon"));
  EXPECT_FALSE(game.IsShown("2/rankIcon"));
  EXPECT_EQ(game.Label("2/score"), "1-1");
  EXPECT_EQ(game.Label("3/userName"), "You, 2 weeks ago");
  EXPECT_EQ(game.Label("3/score"), Tandrel::NumberDisplay::Divided(1e40));
  EXPECT_EQ(game.Label("item/rankLabel"), "7");
}

TEST_F(Rankings, AnAnswerOpensThePopupAndAFailureDoesNot) {
  FResult_GetStageRanking ranking;
  ranking.result.resize(1);
  ranking.result[0].myRanking = 3;
  ranking.result[0].topRanklist.resize(1);
  const Completion<FResult_GetStageRanking> failed;
  Popup_Ranking::Await(failed).Forget();
  failed.Set({});
  game.Run(1);
  EXPECT_FALSE(PopupConnector::IsOpen());

  const Completion<FResult_GetStageRanking> answer;
  Popup_Ranking::Await(answer).Forget();
  game.Run(2);
  EXPECT_FALSE(PopupConnector::IsOpen());
  answer.Set(ranking);
  game.Run(0.5);
  EXPECT_EQ(game.Label("item/rankLabel"), "3");
}

}  // namespace
