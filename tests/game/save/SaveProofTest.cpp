#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/core/Log.h"
#include "engine/system/Random.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoLong.h"
#include "tests/Trials.h"
#include "tests/game/SavedGame.h"

namespace {

// Buys one box for one gold: the two stand in different parts of the save.
void Buy(UserInfoModel& state) {
  // From here on, nobody fills up his gold any more.
  state.mainQuest->value = 1;
  state.SaveToServer(SaveType::Quest, SavePriority::Now);
  state.gold->Add(-1, "Buy");
  FindOrAddRecord(state.inventoryEtc, "Box")->Add(1, "Buy");
  state.SaveToServer(SaveType::Currency, SavePriority::Now);
  state.SaveToServer(SaveType::Inventory, SavePriority::Now);
}
int64_t BoxesOf(UserInfoModel& state) { return FindOrAddRecord(state.inventoryEtc, "Box")->value; }

// Plays and saves all the time, and tells how many boxes are safe whenever it has ended the game.
[[noreturn]] void PlayUntilKilled(SavedGame& game, int pipe) {
  const LogCapture quiet;
  while (true) {
    game.Start();
    for (int i = Random::Int(8); i >= 0; --i) {
      Buy(game.State());
      game.Run(1.1);
    }
    const int64_t boxes = BoxesOf(game.State());
    game.End();
    if (write(pipe, &boxes, sizeof(boxes)) < 0) _exit(1);
  }
}

// Everything that the player owns, as text.
std::string Wealth(const UserInfoModel& state) {
  return state.Write(SaveType::Currency) + state.Write(SaveType::Inventory) +
         state.Write(SaveType::Growth) + state.Write(SaveType::Quest);
}

using Damage = std::string (*)(std::string);
const Damage damages[] = {
    [](std::string text) { return text.substr(0, Random::Int(static_cast<int>(text.size()))); },
    [](std::string text) { return text.erase(Random::Int(static_cast<int>(text.size())), 9); },
    [](std::string text) {
      for (int i = Random::Int(4); i >= 0; --i)
        text[Random::Int(static_cast<int>(text.size()))] ^= static_cast<char>(1 << Random::Int(8));
      return text;
    },
    // As a file looks whose blocks never reached the disk.
    [](std::string text) {
      const size_t from = Random::Int(static_cast<int>(text.size()));
      return text.replace(from, text.npos, std::string(text.size() - from, '\0'));
    },
    [](std::string text) { return text + text; },
    // One piece of it twice.
    [](std::string text) {
      const size_t from = Random::Int(static_cast<int>(text.size()));
      return text.insert(from, text.substr(from, Random::Int(400)));
    },
    // Two pieces have changed places.
    [](std::string text) {
      const int half = static_cast<int>(text.size()) / 2;
      std::swap_ranges(text.begin(), text.begin() + Random::Int(1, half), text.begin() + half);
      return text;
    },
    [](std::string) { return std::string(); },
    [](std::string) { return std::string("{}"); },
    [](std::string) { return std::string("null"); },
    [](std::string text) { return text.insert(text.find("Gold") + 4, 1 << 20, '9'); },
    [](std::string) { return std::string(1 << 20, '['); },
    [](std::string text) { return text + std::string(9 << 20, ' '); },
};

}  // namespace

TEST(SaveProof, AGameKilledAtAnyMomentLosesNothingThatWasSafeAndKeepsItsPartsTogether) {
  SavedGame game(std::nullopt);
  int64_t owned = 0;
  for (int trial = Trials(10); trial > 0; --trial) {
    Random::Seed(trial);
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const pid_t child = fork();
    if (child == 0) PlayUntilKilled(game, ends[1]);
    close(ends[1]);
    // Every other game gets as far as its first save, however busy the machine is.
    if (trial % 2 == 0 && read(ends[0], &owned, sizeof(owned)) < 0) FAIL();
    std::this_thread::sleep_for(std::chrono::microseconds(Random::Int(80'000)));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    int64_t safe = owned;
    while (read(ends[0], &owned, sizeof(owned)) > 0) safe = owned;
    close(ends[0]);

    const LogCapture quiet;
    game.Start();
    EXPECT_NE(game.State().Found(), SaveStore::Found::Unreadable);
    EXPECT_NE(game.State().Found(), SaveStore::Found::Older);
    owned = BoxesOf(game.State());
    EXPECT_GE(owned, safe);
    EXPECT_EQ(game.State().gold->value + owned, 1000);
    game.End();
  }
  EXPECT_GT(owned, 0);
}

TEST(SaveProof, ADamagedSaveNeverCountsAndIsNeverWrittenOver) {
  SavedGame game;
  for (int i = 0; i < 20; ++i)
    game.State().GetTraining("Training" + std::to_string(i))->Set(i * 1000, "");
  Buy(game.State());
  const std::string wealthBefore = Wealth(game.State());
  game.Restart();
  Buy(game.State());
  const std::string wealth = Wealth(game.State());
  game.End();
  const std::string newest = game.Text(), before = game.Text("userInfo.json.before");

  for (int trial = Trials(100); trial > 0; --trial) {
    Random::Seed(trial);
    const std::string damaged = damages[trial % std::size(damages)](newest);
    const bool hasBefore = Random::Int(4) > 0;
    std::filesystem::remove_all(game.File(""));
    std::filesystem::create_directory(game.File(""));
    game.Write("userInfo.json", damaged);
    if (hasBefore) game.Write("userInfo.json.before", before);

    const LogCapture quiet;
    game.Start();
    const auto found = game.State().Found();
    const std::string loaded = Wealth(game.State());
    if (found == SaveStore::Found::Newest)
      EXPECT_EQ(loaded, wealth);
    else if (hasBefore)
      EXPECT_EQ(loaded, wealthBefore);
    else
      EXPECT_EQ(found, SaveStore::Found::Unreadable);
    // The player goes on as if nothing had happened.
    Buy(game.State());
    game.Run(1.1);
    game.End();
    if (found == SaveStore::Found::Newest) continue;
    EXPECT_EQ(game.Text(hasBefore ? "userInfo.json.damaged" : "userInfo.json"), damaged);
    ASSERT_FALSE(HasFailure()) << damaged.substr(0, 5000);
  }
}
