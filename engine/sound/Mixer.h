#pragma once

#include <cstdint>

class AudioClip;

// The device's speaker. Until it is opened, and where there is none, all calls do nothing: players
// keep time by themselves.
class Mixer {
 public:
  // For the window, at its start and its end.
  static void Open();
  static void Close();

  // One clip being heard; 0 is none. Those that have ended may still be named.
  using Voice = uint64_t;
  static Voice Play(const AudioClip& clip, bool isLoop, float volume);
  static void SetVolume(Voice voice, float volume);
  static void Stop(Voice voice);
  // Silences everything while the app is in the background.
  static void Pause(bool isPaused);
};
