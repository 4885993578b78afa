#include <gtest/gtest.h>

#include <algorithm>

#include "battle/stages/NormalStage.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundTrack.h"
#include "tests/battle/stages/Traveller.h"
#include "tests/play/Everything.h"

namespace {

// The player's first fight, or the last one with all that he can own: both as they are heard.
class BattleSound : public testing::TestWithParam<bool> {};

}  // namespace

TEST_P(BattleSound, IsLoudEnoughToBeFeltAndNeverDrownsTheMusic) {
  const LogCapture quiet;
  Traveller player;
  if (GetParam()) {
    Everything::Give();
    Scenes::Load("NormalStage");
  }
  const auto isOn = [] {
    const auto battle = Scenes::FindActive<NormalStage>();
    return battle && battle->isGameOn;
  };
  ASSERT_TRUE(player.PlayUntil(isOn, 30));
  const SoundTrack track;
  player.Screen().RunUntil([&] { return !isOn(); }, 15);

  const auto [music, effects] = track.Whole();
  double most = 0;
  for (const auto& second : track.Seconds()) most = std::max(most, second.effects - second.music);
  EXPECT_TRUE(effects < music - 1 && effects > music - 12 && most < 3) << track.Report();
  EXPECT_EQ(track.Sounds().front().clip->Name(), GetParam() ? "Bgm_Summit" : "Bgm_Meadow");
}

INSTANTIATE_TEST_SUITE_P(OfTheFirstAndTheLastStage, BattleSound, testing::Bool());
