#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <unordered_map>

#include "engine/core/Helpers.h"
#include "engine/core/Log.h"
#include "engine/sound/AudioClip.h"

namespace {

// More at once is only noise; what comes on top of them stays silent.
constexpr int channelCount = 32;
// In seconds. What is longer is unpacked while it plays: a minute of music at once would take ten
// megabytes, and a moment in which the game stands still.
constexpr double longestChunk = 8;

bool isOpen = false;

// A short clip, unpacked by whoever comes first: a helper, or who wants to hear it.
class Chunk {
 public:
  explicit Chunk(const std::string& file) : file(file) {}
  ~Chunk() {
    if (sound) Mix_FreeChunk(sound);
  }
  // None when it cannot be played, and the log tells why.
  Mix_Chunk* Sound() {
    std::call_once(isUnpacked, [this] {
      sound = Mix_LoadWAV(file.c_str());
      if (!sound) Log::Error(file + " cannot be played: " + Mix_GetError());
    });
    return sound;
  }

 private:
  const std::string file;
  std::once_flag isUnpacked;
  Mix_Chunk* sound = nullptr;
};
std::unordered_map<const AudioClip*, std::shared_ptr<Chunk>> chunks;
// Who was given each channel last.
std::array<Mixer::Voice, channelCount> voices{};

// One long clip plays at a time.
Mix_Music* music = nullptr;
Mixer::Voice musicVoice = 0;

Mixer::Voice lastVoice = 0;

Mixer::Listener* listener = nullptr;
struct Loop {
  const AudioClip* clip;
  float volume;
};
std::map<Mixer::Voice, Loop> loops;

int ChannelOf(Mixer::Voice voice) {
  const auto found = std::find(voices.begin(), voices.end(), voice);
  return voice && isOpen && found != voices.end() ? static_cast<int>(found - voices.begin()) : -1;
}

int Loudness(float volume) {
  return static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME + 0.5f);
}

void StopMusic() {
  Mix_HaltMusic();
  if (music) Mix_FreeMusic(music);
  music = nullptr;
  musicVoice = 0;
}

void PlayMusic(const AudioClip& clip, bool isLoop, float volume, Mixer::Voice voice) {
  StopMusic();
  music = Mix_LoadMUS(clip.File().c_str());
  Mix_VolumeMusic(Loudness(volume));
  if (music && Mix_PlayMusic(music, isLoop ? -1 : 1) == 0)
    musicVoice = voice;
  else
    Log::Error(clip.File() + " cannot be played: " + Mix_GetError());
}

void PlayChunk(const AudioClip& clip, bool isLoop, float volume, Mixer::Voice voice) {
  std::shared_ptr<Chunk>& chunk = chunks[&clip];
  if (!chunk) chunk = std::make_shared<Chunk>(clip.File());
  Mix_Chunk* sound = chunk->Sound();
  if (!sound) return;
  const int channel = Mix_PlayChannel(-1, sound, isLoop ? -1 : 0);
  if (channel < 0) return;
  Mix_Volume(channel, Loudness(volume));
  voices[channel] = voice;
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
  // Otherwise the first clips do it, and helpers unpack several of them at once.
  Mix_Init(MIX_INIT_OGG);
  Mix_AllocateChannels(channelCount);
  isOpen = true;
}

void Mixer::Close() {
  if (!isOpen) return;
  Mix_HaltChannel(-1);
  StopMusic();
  Helpers::Finish();
  chunks.clear();
  voices.fill(0);
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  isOpen = false;
}

void Mixer::Prepare(const AudioClip& clip) {
  if (!isOpen || clip.Length() > longestChunk) return;
  const auto chunk = chunks[&clip] = std::make_shared<Chunk>(clip.File());
  Helpers::Later([chunk] { chunk->Sound(); });
}

Mixer::Voice Mixer::Play(const AudioClip& clip, bool isLoop, float volume) {
  const Voice voice = ++lastVoice;
  if (isLoop) loops[voice] = {&clip, volume};
  if (listener) listener->OnPlay(voice, clip, isLoop, volume);
  if (isOpen) (clip.Length() > longestChunk ? PlayMusic : PlayChunk)(clip, isLoop, volume, voice);
  return voice;
}

void Mixer::SetVolume(Voice voice, float volume) {
  if (const auto loop = loops.find(voice); loop != loops.end()) loop->second.volume = volume;
  if (listener) listener->OnVolume(voice, volume);
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_Volume(channel, Loudness(volume));
  if (isOpen && voice == musicVoice) Mix_VolumeMusic(Loudness(volume));
}

void Mixer::Stop(Voice voice) {
  loops.erase(voice);
  if (listener) listener->OnStop(voice);
  if (const int channel = ChannelOf(voice); channel >= 0) Mix_HaltChannel(channel);
  if (isOpen && voice == musicVoice) StopMusic();
}

void Mixer::SetListener(Listener* next) {
  listener = next;
  if (!listener) return;
  for (const auto& [voice, loop] : loops) listener->OnPlay(voice, *loop.clip, true, loop.volume);
}

void Mixer::Pause(bool isPaused) {
  if (!isOpen) return;
  isPaused ? Mix_Pause(-1) : Mix_Resume(-1);
  isPaused ? Mix_PauseMusic() : Mix_ResumeMusic();
}
