// A program that plays the game and tells how it went: the journey by which the tables' curves are
// judged.
//
//   journey                  a month of it
//   journey 5 7              five days, with another luck
//   journey --ads 5 7        the same, by one who watches all ads
//   journey --leave FOLDER   leaves players to look at pages with: FOLDER/new, day1, day7, day30,
//                            and all, who has everything. VELDAN_STORAGE takes each of them
//   journey --leave FOLDER 9 15       leaves players of these days instead
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Log.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Errands.h"
#include "tests/play/Everything.h"
#include "tests/play/Player.h"

namespace {

constexpr int lastDay = 40;
const std::vector<std::string> defaultDays{"1", "7", "30"};

void Play(int days, uint64_t seed, bool watchesAds) {
  // Nobody's own game is touched.
  std::string folder = (std::filesystem::temp_directory_path() / "veldan-journey-XXXXXX").string();
  if (!mkdtemp(folder.data())) throw std::runtime_error("cannot make " + folder);
  setenv("VELDAN_STORAGE", folder.c_str(), 1);
  try {
    Player player(seed, true);
    if (watchesAds) Errands::WatchAds();
    for (int day = 1; day <= days && !Player::HasFinished(); ++day) player.PlayDay(day);
  } catch (...) {
    std::filesystem::remove_all(folder);
    throw;
  }
  std::filesystem::remove_all(folder);
}

// Whose last evening is now, so that whoever loads him finds him in the middle of things.
void PlayUntilNow(int days) {
  Player player(1, false, DateTimeUtil::Now() - Duration::OfHours(24 * (days - 1) + 13));
  for (int day = 1; day <= days; ++day) player.PlayDay(day);
}

void GiveEverything() {
  // There is no screen on which all that would be shown.
  const LogCapture quiet;
  SavedGame game;
  Everything::Give();
}

void Leave(const std::filesystem::path& folder, const std::vector<std::string>& days) {
  const auto leave = [&](const char* name, const auto& play) {
    const auto storage = folder / name;
    std::filesystem::remove_all(storage);
    std::filesystem::create_directories(storage);
    setenv("VELDAN_STORAGE", storage.c_str(), 1);
    play();
    std::printf("%s\n", storage.c_str());
  };
  for (const std::string& day : days)
    leave(("day" + day).c_str(), [&] { PlayUntilNow(std::stoi(day)); });
  if (days != defaultDays) return;
  leave("new", [] {});
  leave("all", GiveEverything);
}

}  // namespace

int main(int count, char** arguments) {
  try {
    if (count > 2 && std::string_view(arguments[1]) == "--leave")
      return Leave(arguments[2], count > 3
                                     ? std::vector<std::string>(arguments + 3, arguments + count)
                                     : defaultDays),
             0;
    const bool watchesAds = count > 1 && std::string_view(arguments[1]) == "--ads";
    if (watchesAds) --count, ++arguments;
    Play(count > 1 ? std::atoi(arguments[1]) : lastDay,
         count > 2 ? std::strtoull(arguments[2], nullptr, 10) : 1, watchesAds);
    return 0;
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
