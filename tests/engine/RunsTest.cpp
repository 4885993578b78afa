#include <gtest/gtest.h>

#include <set>

#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/core/PerRun.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/system/Preferences.h"
#include "engine/system/Random.h"

namespace {

struct Purse {
  int gold = 10;
  // As a model's state may hold one: it is made in the run that asks for it.
  std::string owner = Scenes::Current();
};

class Bank {
 public:
  static inline PerRun<Purse> purse;
  static inline PerRun<Event<int>> onPaid;
  static inline PerRun<int, 7> interest;
};

TEST(Runs, BeginWithNothingOfTheOneBefore) {
  std::vector<int> paid;
  std::set<int> drawn;
  const Callback<void(int)> pay = [&](int gold) { paid.push_back(gold); };
  for (int run = 0; run < 2; ++run) {
    Driver game;
    Assets::Define("scenes", "Clearing", "<Scene/>");
    Scenes::Load("Clearing");
    game.Frame();
    Bank::onPaid += pay;
    Bank::onPaid(Bank::purse->gold + *Bank::interest);
    EXPECT_EQ(Bank::purse->owner, "Clearing");
    drawn.insert(Random::Int(1'000'000));
    Bank::purse->gold = *Bank::interest = 99;
    Preferences::SetInt("runs", Preferences::GetInt("runs") + 1);
  }
  EXPECT_EQ(drawn.size(), 1u) << "the same run has the same luck";
  EXPECT_EQ(paid, (std::vector<int>{17, 17}));
  EXPECT_EQ(Preferences::GetInt("runs"), 2) << "what the player saved stays";
}

TEST(Runs, LeaveTheClockToWhateverComesAfter) {
  constexpr int64_t ticksADay = int64_t{24} * 3600 * 10'000'000;
  Engine::End();
  const int64_t before = Time::Device();
  Driver().Frame(30 * 24 * 3600);
  EXPECT_LT(Time::Device() - before, ticksADay);
}

}  // namespace
