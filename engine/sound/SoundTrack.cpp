/*
 * Notes what the mixer plays and works out the sound afterwards. The listener calls only write
 * down times and volumes; samples are first touched when Whole, Seconds, Report or Save needs
 * them. Mix then builds the loops and the other sounds as two separate tracks from those notes, up
 * to the present moment. For loudness, Heard weighs the pitches and Decibels measures what is
 * left. Clips are kept by address, so they must outlive the last such call.
 */
#include "engine/sound/SoundTrack.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <limits>
#include <map>
#include <numbers>
#include <span>
#include <stdexcept>

#include "engine/core/Time.h"
#include "engine/sound/AudioClip.h"

namespace {

constexpr int rate = 22050;
constexpr double silence = -70;

// Unpacks clips, with a device that nobody hears.
class Unpacker {
 public:
  Unpacker() {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(rate, AUDIO_S16SYS, 1, 4096) != 0)
      throw std::runtime_error(std::string("cannot unpack sounds: ") + SDL_GetError());
  }
  // Undoes the constructor in reverse. The hint goes last, so that a later start of the audio may
  // choose a real driver again.
  ~Unpacker() {
    for (const auto& [clip, chunk] : chunks) Mix_FreeChunk(chunk);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
  }
  Unpacker(const Unpacker&) = delete;
  Unpacker& operator=(const Unpacker&) = delete;

  // Loads a clip at its first use, converted to the format the device was opened with, so its
  // bytes can be read as 16-bit samples. The span points into the chunk and ends with the
  // Unpacker.
  std::span<const int16_t> Samples(const AudioClip& clip) {
    Mix_Chunk*& chunk = chunks[&clip];
    if (!chunk) chunk = Mix_LoadWAV(clip.File().c_str());
    if (!chunk) throw std::runtime_error("cannot unpack " + clip.File());
    return {reinterpret_cast<const int16_t*>(chunk->abuf), chunk->alen / sizeof(int16_t)};
  }

 private:
  std::map<const AudioClip*, Mix_Chunk*> chunks;
};

// An ear hears little of what is low, and most of what lies above two thousand.
class Ear {
 public:
  double Hear(double sample) { return low.Pass(high.Pass(sample)); }

 private:
  struct Filter {
    std::array<double, 3> in;
    std::array<double, 2> out;
    // The last two samples that came in, then the last two that went out. Samples must come in
    // order, and each signal needs an Ear of its own.
    std::array<double, 4> last{};

    double Pass(double sample) {
      const double passed =
          in[0] * sample + in[1] * last[0] + in[2] * last[1] - out[0] * last[2] - out[1] * last[3];
      last = {sample, last[0], passed, last[2]};
      return passed;
    }
  };

  // The shelf that a head makes, four decibels from 1700 Hz up.
  static Filter Shelf() {
    const double k = std::tan(std::numbers::pi * 1681.97 / rate), q = 0.7072;
    const double gain = std::pow(10, 3.99984 / 20), middle = std::pow(gain, 0.49967);
    const double sum = 1 + k / q + k * k;
    // Dividing by the sum makes the newest output's weight 1, so it is not stored. A steady signal
    // keeps its strength; the highest pitches grow by the gain, about 1.585.
    return {{(gain + middle * k / q + k * k) / sum, 2 * (k * k - gain) / sum,
             (gain - middle * k / q + k * k) / sum},
            {2 * (k * k - 1) / sum, (1 - k / q + k * k) / sum}};
  }
  // Nothing below 38 Hz.
  static Filter Cut() {
    const double k = std::tan(std::numbers::pi * 38.135 / rate), q = 0.5003;
    const double sum = 1 + k / q + k * k;
    // The input weights add up to zero, so a constant offset dies away and does not count as
    // loudness.
    return {{1, -2, 1}, {2 * (k * k - 1) / sum, (1 - k / q + k * k) / sum}};
  }

  Filter high = Shelf();
  Filter low = Cut();
};

double Decibels(std::span<const float> heard) {
  double power = 0;
  for (const float sample : heard) power += double{sample} * sample;
  // The 1 keeps an empty span from dividing by zero, the 1e-12 keeps silence from a logarithm of
  // zero: that gives about -120.7, raised to -70.
  power /= static_cast<double>(std::max<size_t>(1, heard.size()));
  return std::max(silence, -0.691 + 10 * std::log10(power + 1e-12));
}

std::vector<float> Heard(std::vector<float> samples) {
  Ear ear;
  for (float& sample : samples) sample = static_cast<float>(ear.Hear(sample));
  return samples;
}

// Half a second is place 11025. Infinity must not come in, as no whole number stands for it; Mix
// cuts an endless sound at Now() first.
size_t Place(double seconds) { return static_cast<size_t>(std::max(0.0, seconds) * rate); }

}  // namespace

// --- Hearing ---

SoundTrack::SoundTrack() : begin(Time::Real()) { Mixer::SetListener(this); }

SoundTrack::~SoundTrack() { Mixer::SetListener(nullptr); }

double SoundTrack::Now() const { return Time::Real() - begin; }

void SoundTrack::OnPlay(Mixer::Voice voice, const AudioClip& clip, bool isLoop, float volume) {
  // An index, since pointers into the vector would break as it grows. A voice used again leads to
  // its newest sound.
  places[voice] = sounds.size();
  const double end = isLoop ? std::numeric_limits<double>::infinity() : Now() + clip.Length();
  sounds.push_back({&clip, isLoop, Now(), end, {{Now(), volume}}});
}

void SoundTrack::OnVolume(Mixer::Voice voice, float volume) {
  if (const auto place = places.find(voice); place != places.end())
    sounds[place->second].volumes.push_back({Now(), volume});
}

void SoundTrack::OnStop(Mixer::Voice voice) {
  if (const auto place = places.find(voice); place != places.end()) {
    Sound& sound = sounds[place->second];
    // A stop after the natural end changes nothing: a clip from 1 s to 3 s, stopped at 5 s, still
    // ends at 3 s.
    sound.end = std::min(sound.end, Now());
  }
}

// --- Judging ---

std::vector<float> SoundTrack::Mix(bool isMusic) const {
  Unpacker unpacker;
  std::vector<float> mix(Place(Now()));
  for (const Sound& sound : sounds) {
    if (sound.isLoop != isMusic) continue;
    const auto samples = unpacker.Samples(*sound.clip);
    const size_t start = Place(sound.start),
                 end = std::min(mix.size(), Place(std::min(sound.end, Now())));
    auto volume = sound.volumes.begin();
    for (size_t place = start; place < end && !samples.empty(); ++place) {
      // Moves on to the latest volume due by this place. OnPlay notes one at the start, so there
      // is one to begin with.
      while (std::next(volume) != sound.volumes.end() && Place(std::next(volume)->since) <= place)
        ++volume;
      if (!sound.isLoop && place - start >= samples.size()) break;
      // A loop of 1000 samples reads sample 500 when 2500 places past its start. Sounds add up, so
      // the mix may go beyond 1; Save clamps it.
      mix[place] += volume->volume * samples[(place - start) % samples.size()] / 32768.f;
    }
  }
  return mix;
}

SoundTrack::Loudness SoundTrack::Whole() const {
  return {Decibels(Heard(Mix(true))), Decibels(Heard(Mix(false)))};
}

std::vector<SoundTrack::Loudness> SoundTrack::Seconds() const {
  // Music is mixed first, so the effects, mixed a little later, are at least as long while the
  // clock runs forward. The loop can take its bounds from the music.
  const std::vector<float> music = Heard(Mix(true)), effects = Heard(Mix(false));
  std::vector<Loudness> seconds;
  for (size_t start = 0; start + rate <= music.size(); start += rate)
    seconds.push_back({Decibels(std::span(music).subspan(start, rate)),
                       Decibels(std::span(effects).subspan(start, rate))});
  return seconds;
}

std::string SoundTrack::Report() const {
  std::string report;
  const auto line = [&](const std::string& when, const Loudness& loudness) {
    char text[64];
    std::snprintf(text, sizeof text, "%5s  music %5.1f dB  effects %5.1f dB ", when.c_str(),
                  loudness.music, loudness.effects);
    report += text;
  };
  std::map<std::string, int> counts;
  auto sound = sounds.begin();
  for (int second = 0; const Loudness& loudness : Seconds()) {
    line(std::to_string(second++) + " s", loudness);
    for (; sound != sounds.end() && sound->start < second; ++sound) {
      report += " " + sound->clip->Name();
      ++counts[sound->clip->Name()];
    }
    report += "\n";
  }
  line("all", Whole());
  for (const auto& [name, count] : counts) report += " " + std::to_string(count) + " " + name;
  return report + "\n";
}

void SoundTrack::Save(const std::string& path) const {
  const std::vector<float> music = Mix(true), effects = Mix(false);
  std::vector<int16_t> samples(music.size());
  for (size_t i = 0; i < samples.size(); ++i)
    samples[i] = static_cast<int16_t>(std::clamp(music[i] + effects[i], -1.f, 1.f) * 32767);
  const auto size = static_cast<uint32_t>(samples.size() * sizeof(int16_t));
  std::ofstream file(path, std::ios::binary);
  const auto write = [&](auto value) {
    file.write(reinterpret_cast<const char*>(&value), sizeof value);
  };
  file << "RIFF";
  // What follows this field besides the samples: 4 bytes for WAVE, 24 for the format part and 8
  // for the head of the data.
  write(size + 36);
  file << "WAVEfmt ";
  write(uint32_t{16});
  write(uint16_t{1});
  write(uint16_t{1});
  write(uint32_t{rate});
  write(uint32_t{rate * sizeof(int16_t)});
  write(uint16_t{sizeof(int16_t)});
  write(uint16_t{16});
  file << "data";
  write(size);
  file.write(reinterpret_cast<const char*>(samples.data()), size);
  if (!file) throw std::runtime_error("cannot write " + path);
}
