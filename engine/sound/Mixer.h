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

  // Somebody has just named it: it is going to be heard, and nobody wants to wait for it then.
  static void Prepare(const AudioClip& clip);

  // One clip being heard; 0 is none. Those that have ended may still be named.
  using Voice = uint64_t;
  static Voice Play(const AudioClip& clip, bool isLoop, float volume);
  static void SetVolume(Voice voice, float volume);
  static void Stop(Voice voice);
  // Is told of all that is played, speaker or none, until it is replaced: first of the loops that
  // play already.
  class Listener {
   public:
    virtual void OnPlay(Voice voice, const AudioClip& clip, bool isLoop, float volume) = 0;
    virtual void OnVolume(Voice voice, float volume) = 0;
    virtual void OnStop(Voice voice) = 0;

   protected:
    ~Listener() = default;
  };
  static void SetListener(Listener* listener);
  // Silences everything while the app is in the background.
  static void Pause(bool isPaused);
};
