#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <future>
#include <mutex>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Log.h"
#include "engine/sound/AudioClip.h"

namespace {

// More at once is only noise; what comes on top of them stays silent.
constexpr int channelCount = 32;

// What lasts longer is read while the game goes on: music takes a few frames.
constexpr double longestReadAtOnce = 3;  // seconds

bool isOpen = false;
// For all that follows.
std::mutex mutex;
std::unordered_map<const AudioClip*, Mix_Chunk*> chunks;
// Who was given each channel last.
std::array<Mixer::Voice, channelCount> voices{};

// Somebody whose clip is still being read.
struct Waiting {
  const AudioClip* clip;
  Mixer::Voice voice;
  bool isLoop;
  float volume;
};
std::vector<Waiting> waiting;
std::vector<std::future<void>> readers;

int ChannelOf(Mixer::Voice voice) {
  const auto found = std::find(voices.begin(), voices.end(), voice);
  return voice && isOpen && found != voices.end() ? static_cast<int>(found - voices.begin()) : -1;
}

int Loudness(float volume) {
  return static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME + 0.5f);
}

Mix_Chunk* Read(const AudioClip& clip) {
  Mix_Chunk* chunk = Mix_LoadWAV(clip.File().c_str());
  if (!chunk) Log::Error(clip.File() + " cannot be played: " + Mix_GetError());
  return chunk;
}

bool Begin(const Waiting& sound) {
  Mix_Chunk* chunk = chunks.at(sound.clip);
  const int channel = chunk ? Mix_PlayChannel(-1, chunk, sound.isLoop ? -1 : 0) : -1;
  if (channel < 0) return false;
  Mix_Volume(channel, Loudness(sound.volume));
  voices[channel] = sound.voice;
  return true;
}

void ReadForThoseWaiting(const AudioClip& clip) {
  Mix_Chunk* chunk = Read(clip);
  const std::lock_guard lock(mutex);
  chunks[&clip] = chunk;
  std::erase_if(waiting,
                [&](const Waiting& sound) { return sound.clip == &clip && (Begin(sound), true); });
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
  // Each ends before it is gone.
  readers.clear();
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
  static Voice last = 0;
  const Waiting sound{&clip, ++last, isLoop, volume};
  const std::lock_guard lock(mutex);
  if (!chunks.contains(&clip)) {
    if (clip.Length() > longestReadAtOnce) {
      const bool isBeingRead = std::ranges::count(waiting, &clip, &Waiting::clip) > 0;
      waiting.push_back(sound);
      if (!isBeingRead)
        readers.push_back(std::async(std::launch::async, [&clip] { ReadForThoseWaiting(clip); }));
      return sound.voice;
    }
    chunks[&clip] = Read(clip);
  }
  return Begin(sound) ? sound.voice : 0;
}

void Mixer::SetVolume(Voice voice, float volume) {
  const std::lock_guard lock(mutex);
  for (Waiting& sound : waiting)
    if (sound.voice == voice) sound.volume = volume;
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_Volume(channel, Loudness(volume));
}

void Mixer::Stop(Voice voice) {
  const std::lock_guard lock(mutex);
  std::erase_if(waiting, [&](const Waiting& sound) { return sound.voice == voice; });
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_HaltChannel(channel);
}

void Mixer::Pause(bool isPaused) {
  if (!isOpen) return;
  isPaused ? Mix_Pause(-1) : Mix_Resume(-1);
}
