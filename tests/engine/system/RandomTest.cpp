/*
 * Checks the range, evenness and repeatability of random values. Evenness is judged by counting
 * many draws, with margins wide enough that chance hardly ever fails a test.
 */
#include <gtest/gtest.h>

#include <array>
#include <set>

#include "engine/system/Random.h"

namespace {

TEST(Random, KeepsToItsRangeAndFavoursNothing) {
  std::array<int, 3> counts{};
  // The upper end is excluded: -1, 0 and 1 become the indexes 0 to 2, and at() throws on others.
  for (int i = 0; i < 30'000; ++i) ++counts.at(Random::Int(-1, 2) + 1);
  for (const int count : counts) EXPECT_NEAR(count, 10'000, 400);

  EXPECT_EQ(Random::Int(5, 5), 5);
  // An empty or reversed range gives its first bound.
  EXPECT_EQ(Random::Int(5, -5), 5);
  EXPECT_EQ(Random::Int(0), 0);
  for (int i = 0; i < 100; ++i) {
    EXPECT_LT(Random::Int64(INT64_MIN, INT64_MAX), INT64_MAX);
    // The width of this range, 6e38, is itself too large for a float.
    const float value = Random::Float(-3e38f, 3e38f);
    EXPECT_TRUE(value >= -3e38f && value <= 3e38f);
  }
}

TEST(Random, FillsTheDiscAndTheBallEvenly) {
  int innerDisc = 0, innerBall = 0;
  for (int i = 0; i < 10'000; ++i) {
    const float disc = Random::InDisc().Length(), ball = Random::InBall().Length();
    ASSERT_LE(disc, 1.0001f);
    ASSERT_LE(ball, 1.0001f);
    innerDisc += disc < 0.5f;
    innerBall += ball < 0.5f;
  }
  // Half the radius encloses a quarter of the disc's area and an eighth of the ball's volume.
  EXPECT_NEAR(innerDisc, 2500, 200);
  EXPECT_NEAR(innerBall, 1250, 150);
}

TEST(Random, GuidsAreWellFormedAndDiffer) {
  std::set<std::string> guids;
  for (int i = 0; i < 1000; ++i) {
    const std::string guid = Random::Guid();
    ASSERT_EQ(guid.size(), 36u);
    ASSERT_EQ(guid.find_first_not_of("0123456789abcdef-"), guid.npos);
    // Version 4 is marked at index 14, the variant at index 19.
    ASSERT_EQ(guid[14], '4');
    ASSERT_NE(std::string("89ab").find(guid[19]), std::string::npos) << guid;
    guids.insert(guid);
  }
  EXPECT_EQ(guids.size(), 1000u);
}

TEST(Random, ASeedRepeatsItself) {
  Random::Seed(7);
  const std::string guid = Random::Guid();
  const int64_t number = Random::Int64(0, INT64_MAX);
  Random::Seed(7);
  EXPECT_EQ(Random::Guid(), guid);
  EXPECT_EQ(Random::Int64(0, INT64_MAX), number);
}

}  // namespace
