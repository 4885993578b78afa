#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>
#include <set>
#include <string>

#include "battle/stages/BaseBattle.h"
#include "battle/stages/StageBattleInfo.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Box.h"
#include "game/root/GameManager.h"
#include "tests/Trials.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"

namespace {

// Taps on whatever there is, and on the back key, at any moment and on a stuttering device.
class ImpatientPlayer {
 public:
  explicit ImpatientPlayer(unsigned seed) : chance(seed) {
    game.Write("userInfo.json", *ReadFile("assets/saves/userInfo.json"));
    game.Start();
  }

  // Owns all there is, so that nothing is closed to him; then what was logged as an error in so
  // many seconds.
  std::set<std::string> WhatBreaks(double seconds) {
    Everything::Give();
    const LogCapture log;
    while (Time::Real() < seconds) {
      game.Screen().Frame(UpTo(0.3));
      Tap();
    }
    std::set<std::string> errors;
    for (const auto& line : log.Lines())
      if (line.level == LogLevel::Error) errors.insert(line.text);
    return errors;
  }

  // The longest time in which nothing went on in a battle, of so many seconds.
  double LongestStandstill(double seconds) {
    double longest = 0, since = Time::Real(), nextTap = 0;
    for (std::string last; Time::Real() < seconds;) {
      game.Screen().Frame(UpTo(0.3));
      const std::string now = WhatGoesOn();
      if (now.empty() || now != last) since = Time::Real();
      last = now;
      longest = std::max(longest, Time::Real() - since);
      if (Time::Real() < nextTap) continue;
      nextTap = Time::Real() + UpTo(0.5);
      Tap();
    }
    return longest;
  }

 private:
  double UpTo(double most) { return std::uniform_real_distribution(0.01, most)(chance); }

  static std::string WhatGoesOn() {
    const auto battle = Tandrel::GameManager::Instance().nowBattle.As<BaseBattle>();
    if (!battle || !battle->stageBattleInfo) return "";
    return std::to_string(battle->stageBattleInfo->nowKillEnemyCount) +
           EnumName(battle->GetNowState()) + (battle->isGameOn ? " on" : "");
  }

  void Tap() {
    std::vector<SceneObject*> targets;
    for (SceneObject* one : Scenes::All())
      if (one->IsActive() && one->Find<PointerListener>() && one->Find<Box>())
        targets.push_back(one);
    // What is open can hide everything else that can be tapped.
    if (targets.empty() || chance() % 20 == 0)
      game.Screen().PressBack();
    else
      game.Screen().QuickTapAt(
          targets[chance() % targets.size()]->Find<Box>()->ScreenArea().Center());
  }

  const LogCapture quiet;
  std::mt19937 chance;
  SavedGame game{std::nullopt, "FieldTest"};
};

}  // namespace

TEST(ImpatientPlayer, NeverBringsABattleToAStandstill) {
  for (int seed = 0; seed < Trials(2); ++seed)
    EXPECT_LT(ImpatientPlayer(seed).LongestStandstill(1200), 150) << "seed " << seed;
}

TEST(ImpatientPlayer, BreaksNothing) {
  for (int seed = 0; seed < Trials(2); ++seed)
    EXPECT_THAT(ImpatientPlayer(seed).WhatBreaks(600), testing::IsEmpty()) << "seed " << seed;
}
