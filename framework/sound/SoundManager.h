#pragma once

#include <map>
#include <random>
#include <set>
#include <string>

#include "engine/sound/AudioPlayer.h"
#include "framework/base/Singleton.h"
#include "framework/sound/SoundLibrary.h"

// Plays effects, music and the sounds of battle by the names of their clips, as loud as the player
// likes them.
class SoundManager : public Singleton<SoundManager> {
 public:
  // Once, or again and again until StopLoop. A crowd that strikes at once, and a held button that
  // buys fifty levels a second, are heard as one.
  void PlaySfx(const std::string& name, bool isLoop = false);
  // The same for the sounds of battle, unless the cooldown is ignored. The more of them there are,
  // the softer is each, most of all what is heard again and again: none drowns the music, and what
  // is rare stands out.
  void PlayBattleSfx(const std::string& path, bool isIgnoreCool = false);
  // Goes on with the track that plays already. While music is muted none begins, and later none
  // does by itself: whoever turns it on asks for the one that should be heard by now.
  void PlayBgm(const std::string& name);
  const std::string& WantedBgm() const { return wantedBgm; }
  void StopLoop();
  void StopBgm() {
    wantedBgm.clear();
    bgm->Stop();
  }
  void StopBgmForAd() { StopBgm(); }

  // The common library's clips can always be played, those of others once they are added.
  void SetLibrary(const Ref<SoundLibrary>& library);
  // Does nothing when there is no such library.
  void AddLibraryWithName(const std::string& libraryName);
  void ClearLibraries();

  // Of effects and the sounds of battle. Switches and volumes are remembered on the device.
  bool IsSfxMuted() const { return isSfxMuted; }
  void SetSfxMute(bool isMute);
  bool IsBgmMuted() const { return isBgmMuted; }
  void SetBgmMute(bool isMute);
  float SfxVolume() const { return sfx->volume; }
  void SetSfxVolume(float rate);
  float BgmVolume() const { return bgm->volume; }
  void SetBgmVolume(float rate);
  // Until SetBgmVolumeReturn.
  void SetBgmVolumeTemporary(float multiplier) { bgm->volume *= multiplier; }
  void SetBgmVolumeReturn();
  // As a share of the effects' volume.
  void SetBattleSfxQuiet(bool isQuiet, float rate);
  // Takes switches and volumes from what is remembered.
  void Refresh();

 protected:
  void Initialize() override;

 private:
  // Sounds of battle that have just begun; each counts less and less.
  struct Crowd {
    double count = 0;
    double since = 0;

    // One more. How many there are now, when one is forgotten within so many seconds.
    double Join(double seconds);
  };
  // An effect, as often as it was recorded: nobody hears the same take twice in a row.
  struct Effect {
    std::vector<AudioClipPtr> takes;
    size_t last = 0;
    Crowd crowd;

    AudioClipPtr Next(std::minstd_rand& chance);
  };

  AudioPlayer& AddPlayer(const char* name);
  // Not when it began a moment ago.
  bool IsHeardAnew(const std::string& name);
  void UpdateSound();

  Ref<AudioPlayer> sfx;
  Ref<AudioPlayer> bgm;
  Ref<AudioPlayer> battleSfx;
  bool isSfxMuted = false;
  bool isBgmMuted = false;
  // The last that anybody asked for.
  std::string wantedBgm;

  Ref<SoundLibrary> commonLibrary;
  std::map<std::string, Effect> dicSfx;
  // Of its own: what is heard changes nothing of what happens.
  std::minstd_rand chance;
  std::map<std::string, AudioClipPtr> dicBgm;
  // Every effect there has ever been: the log tells a clip that went from one that never was.
  std::set<std::string> list;
  // When each sound last began, by the real clock.
  std::map<std::string, double> soundCooldowns;
  Crowd crowd;
};
