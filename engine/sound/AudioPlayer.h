#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"

// Plays clips while it is active. It goes by the engine's real time, so it plays just the same
// where nothing can be heard.
class AudioPlayer : public Component {
 public:
  AudioClipPtr clip = nullptr;
  bool isLoop = false;
  float volume = 1;
  // Goes on playing, unheard.
  bool isMuted = false;
  FIELDS(clip, isLoop, volume, isMuted)

  // Its own clip, from the start.
  void Play();
  // Any clip, over whatever plays, at a share of the volume.
  void PlayOnce(AudioClipPtr clip, float share = 1);
  void Stop();

  bool IsPlaying() const { return !Playing().empty(); }
  // All that it plays now, in the order begun.
  std::vector<AudioClipPtr> Playing() const;

 protected:
  void OnUpdate() override;
  void OnDisable() override { Stop(); }

 private:
  struct Sound {
    AudioClipPtr clip;
    // By the real clock; never for one that loops.
    double end;
    bool isOwnClip;
    float share;
    Mixer::Voice voice;

    bool IsOver() const;
  };
  void Begin(AudioClipPtr clip, bool isLoop, bool isOwnClip, float share);
  float Loudness() const { return isMuted ? 0 : volume; }

  std::vector<Sound> sounds;
  float lastLoudness = 1;
};
