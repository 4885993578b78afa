#include <gtest/gtest.h>

#include "engine/system/Json.h"
#include "game/server/ServerResults.h"

TEST(ServerResults, ARankingLeavesOutWhoCannotBeRead) {
  FResult_GetStageRanking ranking;
  ReadJson(R"({"result": [{"myRanking": 3, "topRanklist": [
             {"userID": "a", "stage": 3000000000}, {"userID": "b", "stage": 7}, 5]}]})",
           ranking);
  const auto& top = ranking.result.at(0).topRanklist;
  ASSERT_EQ(top.size(), 1u);
  EXPECT_EQ(top[0].userID, "b");
  EXPECT_EQ(ranking.result[0].myRanking, 3);
}
