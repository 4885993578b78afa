#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <string>
#include <unordered_map>

#include "engine/core/Log.h"
#include "engine/sound/AudioClip.h"

namespace {

// More at once is only noise; what comes on top of them stays silent.
constexpr int channelCount = 32;

bool isOpen = false;
std::unordered_map<const AudioClip*, Mix_Chunk*> chunks;
// Who was given each channel last.
std::array<Mixer::Voice, channelCount> voices{};

int ChannelOf(Mixer::Voice voice) {
  const auto found = std::find(voices.begin(), voices.end(), voice);
  return voice && isOpen && found != voices.end() ? static_cast<int>(found - voices.begin()) : -1;
}

int Loudness(float volume) {
  return static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME + 0.5f);
}

}  // namespace

void Mixer::Open() {
  if (isOpen) return;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
    Log::Info(std::string("The game is silent: ") + SDL_GetError());
    return;
  }
  // Short buffers: a hit is heard when it is seen.
  if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
    Log::Info(std::string("The game is silent: ") + Mix_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return;
  }
  Mix_AllocateChannels(channelCount);
  isOpen = true;
}

void Mixer::Close() {
  if (!isOpen) return;
  Mix_HaltChannel(-1);
  for (const auto& [clip, chunk] : chunks) Mix_FreeChunk(chunk);
  chunks.clear();
  voices.fill(0);
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  isOpen = false;
}

Mixer::Voice Mixer::Play(const AudioClip& clip, bool isLoop, float volume) {
  if (!isOpen) return 0;
  const auto [known, isNew] = chunks.try_emplace(&clip, nullptr);
  if (isNew) {
    known->second = Mix_LoadWAV(clip.File().c_str());
    if (!known->second) Log::Error(clip.File() + " cannot be played: " + Mix_GetError());
  }
  if (!known->second) return 0;
  const int channel = Mix_PlayChannel(-1, known->second, isLoop ? -1 : 0);
  if (channel < 0) return 0;
  Mix_Volume(channel, Loudness(volume));
  static Voice last = 0;
  return voices[channel] = ++last;
}

void Mixer::SetVolume(Voice voice, float volume) {
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_Volume(channel, Loudness(volume));
}

void Mixer::Stop(Voice voice) {
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_HaltChannel(channel);
}

void Mixer::Pause(bool isPaused) {
  if (!isOpen) return;
  isPaused ? Mix_Pause(-1) : Mix_Resume(-1);
}
