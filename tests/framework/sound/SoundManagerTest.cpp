/*
 * Plays effects, battle effects and music through the SoundManager and looks at what its players
 * hold or what a SoundTrack recorded. The fixture starts a fresh Driver for each test, and time
 * passes only when a test runs frames. Settings, repeat limits, loudness, music libraries and the
 * shipped sound files are each checked this way. A test that restarts the game must ask for the
 * manager again.
 */
#include <gtest/gtest.h>

#include <cctype>
#include <filesystem>
#include <set>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "engine/sound/SoundTrack.h"
#include "engine/system/Preferences.h"
#include "framework/sound/SoundManager.h"

namespace {

class Sounds : public testing::Test {
 protected:
  static void Restart(std::unique_ptr<Driver>& game) {
    // The old Driver has to be gone before the next is built; assigning alone would construct the
    // new one while the old still lives.
    game.reset();
    game = std::make_unique<Driver>();
  }

  using Clips = std::vector<AudioClipPtr>;
  static AudioPlayer& Player(const char* name) {
    return *SoundManager::Instance().Owner().FindChild(name)->Find<AudioPlayer>();
  }

  // Declared first, so that the game runs before the manager and the clips below are fetched, and
  // ends after the clips are released.
  std::unique_ptr<Driver> game = std::make_unique<Driver>();
  SoundManager& sounds = SoundManager::Instance();
  AudioClipPtr click = AudioClip::Get("Sfx_Click");
  AudioClipPtr hit = AudioClip::Get("Sfx_Hit");
  AudioClipPtr town = AudioClip::Get("Bgm_Town");
};

TEST_F(Sounds, AreAsLoudAsThePlayerLeftThem) {
  for (const char* name : {"Sfx", "Bgm", "BattleSfx"}) {
    EXPECT_EQ(Player(name).volume, 1) << name;
    EXPECT_FALSE(Player(name).isMuted) << name;
  }
  sounds.SetSfxMute(true);
  sounds.SetSfxVolume(0.5f);
  sounds.SetBgmVolume(0.25f);
  Restart(game);

  SoundManager& restarted = SoundManager::Instance();
  EXPECT_TRUE(restarted.IsSfxMuted());
  EXPECT_TRUE(Player("Sfx").isMuted && Player("BattleSfx").isMuted);
  EXPECT_FALSE(restarted.IsBgmMuted() || Player("Bgm").isMuted);
  EXPECT_EQ(Player("BattleSfx").volume, 0.5f);
  restarted.SetBgmVolumeTemporary(0.5f);
  // The temporary volume is a factor on the player's own: 0.25 * 0.5 = 0.125. The return below
  // brings back 0.25.
  EXPECT_EQ(restarted.BgmVolume(), 0.125f);
  restarted.SetBgmVolumeReturn();
  EXPECT_EQ(restarted.BgmVolume(), 0.25f);
  restarted.SetBattleSfxQuiet(true, 0.5f);
  EXPECT_EQ(Player("BattleSfx").volume, 0.25f);
  // Quieting scales only the battle player, 0.5 * 0.5 = 0.25, while the setting itself stays at
  // 0.5.
  EXPECT_EQ(restarted.SfxVolume(), 0.5f);
  restarted.SetBattleSfxQuiet(false, 0.5f);
  EXPECT_EQ(Player("BattleSfx").volume, 0.5f);

  const LogCapture log;
  restarted.PlaySfx("Sfx_Nothing");
  restarted.PlaySfx("Sfx_Click", true);
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
  restarted.SetSfxMute(false);
  // A loop asked for while muted must not start up when the sound comes back.
  EXPECT_FALSE(Player("Sfx").IsPlaying() || Player("Sfx").isMuted);
}

TEST_F(Sounds, AnEffectRepeatsUntilItIsStopped) {
  sounds.PlaySfx("Sfx_Click", true);
  sounds.PlaySfx("Sfx_Reward");
  EXPECT_EQ(Player("Sfx").Playing(), (Clips{click, AudioClip::Get("Sfx_Reward")}));
  game->Run(2);
  EXPECT_EQ(Player("Sfx").Playing(), Clips{click});
  sounds.StopLoop();
  EXPECT_FALSE(Player("Sfx").IsPlaying());
}

TEST_F(Sounds, AHeldButtonIsHeardInItsRhythmHoweverOftenItBuys) {
  int heard = 0;
  for (int i = 0; i < 50; ++i) {
    sounds.PlaySfx("Sfx_Click");
    heard += Player("Sfx").IsPlaying();
    Player("Sfx").Stop();
    game->Frame(0.02);
  }
  // Fifty frames of 0.02 s make one second, so one click in five is heard, about 0.1 s apart.
  EXPECT_EQ(heard, 10);
}

TEST_F(Sounds, ACrowdThatStrikesAtOnceIsHeardOnce) {
  AudioPlayer& player = Player("BattleSfx");
  // Stopping first makes IsPlaying tell about this one call and not about an earlier hit.
  const auto isHeard = [&](bool isIgnoreCool = false) {
    player.Stop();
    sounds.PlayBattleSfx("Sfx_Hit", isIgnoreCool);
    return player.IsPlaying();
  };
  EXPECT_TRUE(isHeard());
  game->Frame(0.05);
  EXPECT_FALSE(isHeard());
  game->Frame(0.06);
  EXPECT_TRUE(isHeard()) << "what was not heard does not count";
  game->Frame(0.06);
  EXPECT_TRUE(isHeard(true));
  game->Frame(0.06);
  // The forced hit came 0.06 s ago and blocks this one, though the last regular hit was 0.12 s
  // ago.
  EXPECT_FALSE(isHeard()) << "what was heard out of turn counts";
  for (int blow = 0; blow < 50; ++blow) {
    game->Run(0.1);
    EXPECT_TRUE(isHeard()) << blow;
  }
}

TEST_F(Sounds, TheMoreThereAreTheSofterIsEachAndWhatIsRareStandsOut) {
  const SoundTrack track;
  const auto share = [&](const char* name) {
    sounds.PlayBattleSfx(name);
    // Reads the starting volume of the newest recorded sound, so the call before it must really
    // have played something.
    return track.Sounds().back().volumes.front().volume;
  };
  EXPECT_EQ(share("Sfx_Hit"), 1);
  for (int blow = 0; blow < 30; ++blow) {
    game->Run(0.1);
    EXPECT_LT(share("Sfx_Hit"), 1) << blow;
  }
  game->Run(0.1);
  const float rare = share("Sfx_Skill"), often = share("Sfx_Hit");
  EXPECT_LT(rare, 0.7f);
  // Both are softened by the crowd of hits, but the skill, played for the first time, keeps more
  // than one and a half times the volume of the hit.
  EXPECT_GT(rare, 1.5f * often);
  game->Run(10);
  EXPECT_GT(share("Sfx_Hit"), 0.95f) << "silence makes it as loud as ever";
  // As loud as the player likes them, all the same.
  game->Run(10);
  sounds.SetSfxVolume(0.5f);
  EXPECT_NEAR(share("Sfx_Hit"), 0.5f, 0.05f);
}

TEST_F(Sounds, MusicGoesOnUntilAnotherTrackBegins) {
  SoundLibrary library;
  library.bgmList = {hit};
  sounds.SetLibrary(&library);
  AudioPlayer& player = Player("Bgm");
  sounds.PlayBgm("Bgm_Town");
  // A second clip is laid over the music as a marker: if the same track were restarted, it would
  // move behind click in the list.
  player.PlayOnce(click);
  sounds.PlayBgm("Bgm_Town");
  EXPECT_EQ(player.Playing(), (Clips{town, click})) << "begun anew, it would come last";
  // After twice its length the music is still there, so it loops, while the clip played once has
  // ended.
  game->Run(town->Length() * 2);
  EXPECT_EQ(player.Playing(), Clips{town});
  sounds.PlayBgm("Sfx_Hit");
  EXPECT_EQ(player.Playing(), Clips{hit});
  sounds.StopBgm();
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(Sounds, EveryAddedLibraryStaysUntilAllAreCleared) {
  SoundLibrary first, second;
  // The null entry stands for an unset slot in a list; looking up a track must pass over it.
  first.bgmList = {nullptr, click};
  second.bgmList = {hit};
  sounds.SetLibrary(&first);
  sounds.SetLibrary(&second);
  sounds.SetLibrary(&second);
  sounds.SetLibrary(nullptr);
  sounds.AddLibraryWithName("CommonSoundLibrary");
  sounds.AddLibraryWithName("NoSuchLibrary");

  const auto isKnown = [&](const char* track) {
    const LogCapture log;
    sounds.PlayBgm(track);
    // A track counts as known when asking for it logs no error about it.
    return !log.Has(LogLevel::Error, std::string("there is no sound ") + track);
  };
  EXPECT_TRUE(isKnown("Sfx_Click") && isKnown("Sfx_Hit") && isKnown("Bgm_Town"));
  sounds.ClearLibraries();
  EXPECT_FALSE(isKnown("Sfx_Click") || isKnown("Sfx_Hit"));
  EXPECT_TRUE(isKnown("Bgm_Town"));
}

TEST_F(Sounds, AllThatShipCanBeHeardAndNoTakeTwiceInARow) {
  const LogCapture log;
  const SoundTrack track;
  std::set<std::string> files, heard;
  for (const auto& file : std::filesystem::directory_iterator(AssetFolder() + "/sounds"))
    files.insert(file.path().stem());
  for (const std::string& name : files) {
    if (name.starts_with("Bgm_")) {
      sounds.PlayBgm(name);
      continue;
    }
    const auto take = name.rfind('_');
    // Skips numbered takes such as Sfx_Hit_2 when Sfx_Hit exists too: the last underscore is at 7
    // and the size is 9, so just one character follows it.
    if (name.size() == take + 2 && std::isdigit(name.back()) &&
        files.contains(name.substr(0, take)))
      continue;
    const size_t before = track.Sounds().size();
    // Ignoring the cooldown lets all thirty plays through without running a frame between them.
    for (int i = 0; i < 30; ++i) sounds.PlayBattleSfx(name, true);
    ASSERT_EQ(track.Sounds().size(), before + 30) << name;
    if (!files.contains(name + "_2")) continue;
    // Starts at the second play, as the first has only another sound's clip before it.
    for (size_t i = before + 1; i < before + 30; ++i)
      EXPECT_NE(track.Sounds()[i].clip, track.Sounds()[i - 1].clip) << name;
  }
  for (const auto& sound : track.Sounds()) heard.insert(sound.clip->Name());
  // The takes skipped above must have turned up among the plays of their base name, or they are
  // missing here.
  EXPECT_EQ(heard, files);
  for (const auto& line : log.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
