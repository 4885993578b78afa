// A program that plays the game and tells how it went: the journey by which the tables' curves are
// judged.
//
//   journey            a month of it
//   journey 5 7        five days, with another luck
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>

#include "tests/play/Player.h"

int main(int count, char** arguments) {
  const int days = count > 1 ? std::atoi(arguments[1]) : 40;
  const uint64_t seed = count > 2 ? std::strtoull(arguments[2], nullptr, 10) : 1;
  // Nobody's own game is touched.
  std::string folder = (std::filesystem::temp_directory_path() / "veldan-journey-XXXXXX").string();
  if (!mkdtemp(folder.data())) return 1;
  setenv("VELDAN_STORAGE", folder.c_str(), 1);
  int result = 0;
  try {
    Player player(seed, true);
    for (int day = 1; day <= days && !Player::HasFinished(); ++day) player.PlayDay(day);
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    result = 1;
  }
  std::filesystem::remove_all(folder);
  return result;
}
