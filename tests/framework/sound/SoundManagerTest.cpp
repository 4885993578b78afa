#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "engine/system/Preferences.h"
#include "framework/sound/SoundManager.h"

namespace {

class Sounds : public testing::Test {
 protected:
  static void Restart(std::unique_ptr<Driver>& game) {
    game.reset();
    game = std::make_unique<Driver>();
  }

  using Clips = std::vector<AudioClipPtr>;
  static AudioPlayer& Player(const char* name) {
    return *SoundManager::Instance().Owner().FindChild(name)->Find<AudioPlayer>();
  }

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
  EXPECT_EQ(restarted.BgmVolume(), 0.125f);
  restarted.SetBgmVolumeReturn();
  EXPECT_EQ(restarted.BgmVolume(), 0.25f);
  restarted.SetBattleSfxQuiet(true, 0.5f);
  EXPECT_EQ(Player("BattleSfx").volume, 0.25f);
  EXPECT_EQ(restarted.SfxVolume(), 0.5f);
  restarted.SetBattleSfxQuiet(false, 0.5f);
  EXPECT_EQ(Player("BattleSfx").volume, 0.5f);

  const LogCapture log;
  restarted.PlaySfx("Sfx_Nothing");
  restarted.PlaySfx("Sfx_Click", true);
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
  restarted.SetSfxMute(false);
  EXPECT_FALSE(Player("Sfx").IsPlaying() || Player("Sfx").isMuted);
}

TEST_F(Sounds, AnEffectRepeatsUntilItIsStopped) {
  sounds.PlaySfx("Sfx_Click", true);
  sounds.PlaySfx("Sfx_Hit");
  EXPECT_EQ(Player("Sfx").Playing(), (Clips{click, hit}));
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
  EXPECT_EQ(heard, 10);
}

TEST_F(Sounds, ACrowdThatStrikesAtOnceIsHeardOnce) {
  AudioPlayer& player = Player("BattleSfx");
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
  EXPECT_FALSE(isHeard()) << "what was heard out of turn counts";
  for (int blow = 0; blow < 50; ++blow) {
    game->Run(0.1);
    EXPECT_TRUE(isHeard()) << blow;
  }
}

TEST_F(Sounds, MusicGoesOnUntilAnotherTrackBegins) {
  SoundLibrary library;
  library.bgmList = {hit};
  sounds.SetLibrary(&library);
  AudioPlayer& player = Player("Bgm");
  sounds.PlayBgm("Bgm_Town");
  player.PlayOnce(click);
  sounds.PlayBgm("Bgm_Town");
  EXPECT_EQ(player.Playing(), (Clips{town, click})) << "begun anew, it would come last";
  game->Run(town->Length() * 2);
  EXPECT_EQ(player.Playing(), Clips{town});
  sounds.PlayBgm("Sfx_Hit");
  EXPECT_EQ(player.Playing(), Clips{hit});
  sounds.StopBgm();
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(Sounds, EveryAddedLibraryStaysUntilAllAreCleared) {
  SoundLibrary first, second;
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
    return !log.Has(LogLevel::Error, std::string(track) + " -> 이 사운드파일 없음");
  };
  EXPECT_TRUE(isKnown("Sfx_Click") && isKnown("Sfx_Hit") && isKnown("Bgm_Town"));
  sounds.ClearLibraries();
  EXPECT_FALSE(isKnown("Sfx_Click") || isKnown("Sfx_Hit"));
  EXPECT_TRUE(isKnown("Bgm_Town"));
}

TEST_F(Sounds, AllThatShipCanBePlayed) {
  const LogCapture log;
  for (const auto& file : std::filesystem::directory_iterator(AssetFolder() + "/sounds")) {
    const std::string name = file.path().stem();
    name.starts_with("Bgm_") ? sounds.PlayBgm(name) : sounds.PlaySfx(name);
  }
  for (const auto& line : log.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
