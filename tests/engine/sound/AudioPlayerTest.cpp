#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/sound/AudioPlayer.h"
#include "tests/FrameTest.h"

namespace {

class AudioPlayers : public FrameTest {
 protected:
  using Clips = std::vector<AudioClipPtr>;
  AudioPlayer& player = SceneObject::Create("Player").Add<AudioPlayer>();
  AudioClipPtr town = AudioClip::Get("Bgm_Town");
  AudioClipPtr click = AudioClip::Get("Sfx_Click");
};

}  // namespace

TEST_F(AudioPlayers, PlayAClipForAsLongAsItIsOverAnythingElse) {
  EXPECT_NEAR(click->Length(), 0.09, 0.001);
  Time::SetScale(0);
  player.clip = town;
  player.isLoop = true;
  player.Play();
  player.PlayOnce(click);
  EXPECT_EQ(player.Playing(), (Clips{town, click}));
  Frame(0.1);
  EXPECT_EQ(player.Playing(), Clips{town});
  Frame(town->Length() * 3);
  EXPECT_TRUE(player.IsPlaying());

  player.clip = click;
  player.isLoop = false;
  player.Play();
  EXPECT_EQ(player.Playing(), Clips{click});
  player.Stop();
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(AudioPlayers, FallSilentWithTheirObject) {
  player.clip = town;
  player.Play();
  player.Owner().SetActive(false);
  EXPECT_FALSE(player.IsPlaying());
  player.PlayOnce(click);
  player.Owner().SetActive(true);
  EXPECT_FALSE(player.IsPlaying());
}

TEST(AudioClip, IsKnownByTheNameOfItsFile) {
  AudioClipPtr clip = nullptr;
  EXPECT_TRUE(FromText("Sfx_Reward", clip));
  EXPECT_EQ(clip, AudioClip::Get("Sfx_Reward"));
  EXPECT_FALSE(FromText("Sfx_Nothing", clip));
  LogCapture log;
  EXPECT_EQ(AudioClip::Get("Sfx_Nothing"), nullptr);
  EXPECT_TRUE(log.Has(LogLevel::Error, "Sfx_Nothing"));
}
