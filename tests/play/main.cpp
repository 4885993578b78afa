// A program that plays the game and tells how it went: the journey by which the tables' curves are
// judged.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/system/Storage.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Errands.h"
#include "tests/play/Everything.h"
#include "tests/play/GuideCheck.h"
#include "tests/play/Player.h"
#include "tests/play/QuickFingers.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"

namespace {

constexpr const char* uses =
    R"(journey                  a month of three players: one buys nothing, one spends his whole
                         pocket money on the first evening, one watches all ads
journey 5 7              five days, with another luck
journey --ads 5 7        the last of them alone; the others are called --nothing and --money
journey --leave FOLDER   leaves players to look at pages with: FOLDER/new, day1, day7, day30,
                         and all, who has everything. VELDAN_STORAGE takes each of them
journey --leave FOLDER 9 15       leaves players of these days instead
journey --guided 60 7    an hour of one who does only what the game tells him, as the player in
                         VELDAN_STORAGE or a new one: where that leaves him
journey --quests 124     so many main quests, each from where it came to one who knows the game
journey --quick 60 7     an hour of somebody who taps everything twice and closes the lid at
                         any moment, as a copy of the player: what his second taps struck
                         unmeant, and where home stood still
)";

constexpr int lastDay = 40;
const std::vector<int> defaultDays{1, 7, 30};

// Who plays, as the command line and the reader know him.
struct Kind {
  std::string_view name;
  const char* title;
};
constexpr Kind kinds[] = {
    {"--nothing", "buys nothing"}, {"--money", "spends all"}, {"--ads", "watches ads"}};

const std::string roadsEnd = "The road's end";

// What he has come to, and the day of each.
OrderedMap<int> Play(const Kind& kind, int days, uint64_t seed) {
  const SpareDevice device;
  std::printf("\n--- One who %s ---\n", kind.title);
  Player player(seed, true);
  if (kind.name == "--ads") Errands::WatchAds();
  for (int day = 1; day <= days && !Player::HasFinished(); ++day) {
    player.PlayDay(day);
    if (day == 1 && kind.name == "--money") player.SpendPocketMoney(), player.Visit(30);
  }
  if (Player::HasFinished()) player.diary.openings[roadsEnd] = player.diary.Day();
  return player.diary.openings;
}

void PlayAll(int days, uint64_t seed) {
  std::vector<OrderedMap<int>> roads;
  for (const Kind& kind : kinds) roads.push_back(Play(kind, days, seed));

  std::printf("\n%-25s", "On which day opens");
  for (const Kind& kind : kinds) std::printf("%14s", kind.title);
  OrderedMap<int> all{{roadsEnd, 0}};
  for (const auto& road : roads)
    for (const auto& [thing, day] : road) all[thing] = day;
  for (const auto& [thing, day] : all) {
    std::printf("\n%-25s", thing.c_str());
    for (const auto& road : roads)
      std::printf("%14s", road.Contains(thing) ? std::to_string(*road.Find(thing)).c_str() : "-");
  }
  std::printf("\n");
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

void Leave(const std::filesystem::path& folder, const std::vector<int>& days) {
  std::vector<std::pair<std::filesystem::path, std::function<void()>>> players;
  for (const int day : days)
    players.emplace_back(folder / ("day" + std::to_string(day)), [day] { PlayUntilNow(day); });
  if (days == defaultDays) {
    players.emplace_back(folder / "new", [] {});
    players.emplace_back(folder / "all", GiveEverything);
  }
  for (const auto& [storage, play] : players)
    if (std::filesystem::exists(storage) && !std::filesystem::is_empty(storage) &&
        !std::filesystem::exists(storage / "userInfo.json"))
      throw std::runtime_error(storage.string() + " holds something else than a player");
  for (const auto& [storage, play] : players) {
    std::filesystem::remove_all(storage);
    std::filesystem::create_directories(storage);
    setenv("VELDAN_STORAGE", storage.c_str(), 1);
    play();
    std::printf("%s\n", storage.c_str());
  }
}

int FollowGuide(double minutes, uint64_t seed) {
  const char* storage = std::getenv("VELDAN_STORAGE");
  const std::string save =
      storage ? ReadFile(std::string(storage) + "/userInfo.json").value_or("") : "";
  const SpareDevice device;
  const std::string fault = GuideCheck(device.Folder(), true)
                                .Follow({DateTimeUtil::Now(), save}, minutes * 60, false, seed);
  std::printf("%s\n", fault.empty() ? "He never got stuck." : fault.c_str());
  return fault.empty() ? 0 : 1;
}

int FollowQuests(int count) {
  constexpr double secondsForEach = 600;
  const SpareDevice device;
  const GuideCheck check(device.Folder());
  int faults = 0;
  for (const auto& start : check.PlayQuests(count, 1)) {
    const std::string fault = check.Follow(start, secondsForEach, true);
    if (!fault.empty()) ++faults, std::printf("%s\n", fault.c_str());
  }
  std::printf("%d quests leave him somewhere.\n", faults);
  return faults ? 1 : 0;
}

int PlayQuickly(double minutes, unsigned seed) {
  const SpareDevice device(StorageFolder());
  Driver game("FieldTest");
  QuickFingers player(game, seed);
  const auto faults = player.Play(minutes);
  std::printf("%d taps, %zu faults\n", player.taps, faults.size());
  for (const std::string& fault : faults) std::printf("%s\n", fault.c_str());
  return faults.empty() ? 0 : 1;
}

int Run(Words words) {
  const std::string mode = words.empty() ? "" : words[0];
  const Words rest = words.subspan(std::min<size_t>(words.size(), 1));
  double minutes = 60;
  uint64_t seed = 1;
  if (mode == "--leave" && !rest.empty()) {
    std::vector<int> days;
    for (size_t i = 1; i < rest.size(); ++i) ReadWords(rest.subspan(i, 1), days.emplace_back());
    return Leave(rest[0], days.empty() ? defaultDays : days), 0;
  }
  if (mode == "--guided") return ReadWords(rest, minutes, seed), FollowGuide(minutes, seed);
  if (mode == "--quick") return ReadWords(rest, minutes, seed), PlayQuickly(minutes, seed);
  if (mode == "--quests" && !rest.empty()) {
    int count = 0;
    return ReadWords(rest, count), FollowQuests(count);
  }
  int days = lastDay;
  if (const auto kind = std::ranges::find(kinds, mode, &Kind::name); kind != std::end(kinds))
    return ReadWords(rest, days, seed), Play(*kind, days, seed), 0;
  return ReadWords(words, days, seed), PlayAll(days, seed), 0;
}

}  // namespace

int main(int count, char** arguments) { return RunTool(count, arguments, uses, Run); }
