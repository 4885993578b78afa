#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/system/Storage.h"
#include "tests/play/Player.h"

namespace {

constexpr double minute = 60;

}  // namespace

TEST(Journey, TheFirstHourBringsSomethingNewAllTheTimeAndAChapterInItsFirstQuarter) {
  Player player(1);
  player.Visit(60);
  const std::vector<Diary::Line>& news = player.diary.news;
  const auto isEarly = [](const Diary::Line& line) { return line.played < 15 * minute; };
  EXPECT_GE(std::ranges::count_if(news, isEarly), 30) << player.diary.Text();
  double last = 0, silence = 0;
  for (const Diary::Line& line : news)
    if (isEarly(line)) {
      silence = std::max(silence, line.played - last);
      last = line.played;
    }
  EXPECT_LT(std::max(silence, 15 * minute - last), 3 * minute) << player.diary.Text();

  const auto chapter2 = std::ranges::find(news, "Chapter2", &Diary::Line::text);
  ASSERT_NE(chapter2, news.end()) << player.diary.Text();
  EXPECT_TRUE(isEarly(*chapter2)) << player.diary.Text();
}

TEST(Journey, IsTheSameForTheSameSeed) {
  const auto play = [](uint64_t seed) {
    // The one before has left a save.
    std::filesystem::remove_all(StorageFolder());
    std::filesystem::create_directory(StorageFolder());
    Player player(seed);
    player.Visit(4);
    player.Leave(3);
    player.Visit(1);
    return player.diary.Text();
  };
  const std::string first = play(1);
  EXPECT_EQ(first, play(1));
  EXPECT_NE(first, play(2));
}
