#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/sound/Mixer.h"

// Hears all that the game plays while it lives, without a speaker, as a speaker would play it: to
// judge the mix by its numbers, and to write it to a file. For games without a window.
class SoundTrack : Mixer::Listener {
 public:
  SoundTrack();
  ~SoundTrack();
  SoundTrack(const SoundTrack&) = delete;
  SoundTrack& operator=(const SoundTrack&) = delete;

  struct Sound {
    const AudioClip* clip;
    bool isLoop;
    // In seconds since the track began; what has not ended goes on.
    double start;
    double end;
    struct Volume {
      double since;
      float volume;
    };
    std::vector<Volume> volumes;
  };
  // In the order begun.
  const std::vector<Sound>& Sounds() const { return sounds; }

  // In decibels, as loud as an ear finds it; silence is -70. What loops is music.
  struct Loudness {
    double music;
    double effects;
  };
  // Of all of it, and of each second.
  Loudness Whole() const;
  std::vector<Loudness> Seconds() const;

  // Second by second how loud it was and what began, and all of it.
  std::string Report() const;
  // As a WAV.
  void Save(const std::string& path) const;

 private:
  void OnPlay(Mixer::Voice voice, const AudioClip& clip, bool isLoop, float volume) override;
  void OnVolume(Mixer::Voice voice, float volume) override;
  void OnStop(Mixer::Voice voice) override;

  double Now() const;
  std::vector<float> Mix(bool isMusic) const;

  const double begin;
  std::vector<Sound> sounds;
  std::unordered_map<Mixer::Voice, size_t> places;
};
