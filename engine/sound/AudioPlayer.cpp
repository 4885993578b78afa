/*
 * Keeps a list of the sounds begun, each with its Mixer voice and the real time of its end. Play
 * and PlayOnce both add to it through Begin; OnUpdate drops what is over and passes a changed
 * volume on.
 */
#include "engine/sound/AudioPlayer.h"

#include <limits>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"

COMPONENT(AudioPlayer)

bool AudioPlayer::Sound::IsOver() const { return Time::Real() >= end; }

void AudioPlayer::Play() {
  // Ends only the earlier run of its own clip; those from PlayOnce go on.
  std::erase_if(sounds, [](const Sound& sound) {
    if (sound.isOwnClip) Mixer::Stop(sound.voice);
    return sound.isOwnClip;
  });
  Begin(clip, isLoop, true, 1);
}

void AudioPlayer::PlayOnce(AudioClipPtr once, float share) { Begin(once, false, false, share); }

void AudioPlayer::Begin(AudioClipPtr begun, bool loops, bool isOwnClip, float share) {
  if (!begun || !IsActive()) return;
  const double end =
      loops ? std::numeric_limits<double>::infinity() : Time::Real() + begun->Length();
  sounds.push_back({begun, end, isOwnClip, share, Mixer::Play(*begun, loops, share * Loudness())});
}

void AudioPlayer::Stop() {
  for (const Sound& sound : sounds) Mixer::Stop(sound.voice);
  sounds.clear();
}

std::vector<AudioClipPtr> AudioPlayer::Playing() const {
  std::vector<AudioClipPtr> playing;
  for (const Sound& sound : sounds)
    if (!sound.IsOver()) playing.push_back(sound.clip);
  return playing;
}

void AudioPlayer::OnUpdate() {
  std::erase_if(sounds, [](const Sound& sound) { return sound.IsOver(); });
  const float loudness = Loudness();
  if (loudness == lastLoudness) return;
  lastLoudness = loudness;
  // Each keeps its share: 0.5 at a loudness of 0.8 is heard at 0.4.
  for (const Sound& sound : sounds) Mixer::SetVolume(sound.voice, sound.share * loudness);
}
