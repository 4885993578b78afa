#include <gtest/gtest.h>

#include <map>

#include "engine/core/Log.h"
#include "game/items/RandomUtil.h"
#include "tables/layer/DB_RandomView.h"
#include "tests/tables/TestTable.h"

using Tandrel::RandomUtil;

namespace {

class DB_TestPool : public Row<DB_TestPool>, public DB_RandomView {
  TABLE(TestPool)
  FIELD(std::string, randomGroup)
  FIELD(int64_t, weight)
  FIELD(std::string, resultKey)
};

class DB_TestBox : public Row<DB_TestBox> {
  TABLE(TestBox)
  FIELD(std::string, itemGroup)
  FIELD(int, rewardWeight)
};

class WeightedDraws : public testing::Test {
 protected:
  const Table& pool = DB_TestPool::Meta();
  TestTable<DB_TestPool> rows{
      "name,randomGroup,weight,resultKey\n"
      "a,1,0,never\nb,1,1,rare\nc,2,5,other\nd,1,3,often\ne,1,0,never\nf,3,0,never\n"};
  TestTable<DB_TestBox> boxes{
      "name,itemGroup,rewardWeight\n"
      "never,Box,0\nrare,Box,1\nother,Chest,5\noften,Box,3\n"};
};

}  // namespace

TEST_F(WeightedDraws, GiveEachRowItsShare) {
  std::map<std::string, int> counts;
  for (const auto& result : RandomUtil::GetRandomList(pool, "1", 4000)) ++counts[result];
  for (int i = 0; i < 4000; ++i) {
    ++counts[RandomUtil::GetRandomResult<DB_TestPool>("1")];
    ++counts[RandomUtil::GetRandomResult<DB_TestBox>("Box")];
  }
  EXPECT_EQ(counts.size(), 2u);
  EXPECT_NEAR(counts["rare"], 3000, 200);
  EXPECT_NEAR(counts["often"], 9000, 200);
  EXPECT_EQ(RandomUtil::GetTotalWeight<DB_TestBox>("Box"), 4);
}

TEST_F(WeightedDraws, FromNothingGiveNothing) {
  LogCapture log;
  EXPECT_TRUE(RandomUtil::GetRandomList(pool, "3", 10).empty());
  EXPECT_TRUE(RandomUtil::GetRandomList(pool, "4", 10).empty());
  EXPECT_EQ(RandomUtil::GetRandomResult<DB_TestPool>("3"), "");
  EXPECT_EQ(log.Count(LogLevel::Error, "nothing can be drawn"), 3);
}
