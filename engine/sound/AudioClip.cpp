/*
 * Finds the sound files once and makes a clip for a name when it is first asked for. Get keeps the
 * clips in one map and takes none out, so the same name gives the same clip at the same address. A
 * new clip is measured from its file's headers, without unpacking the sound, and then handed to
 * the Mixer to prepare.
 */
#include "engine/sound/AudioClip.h"

#include <cstdint>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/sound/Mixer.h"

namespace {

const FilePaths& Files() {
  static const FilePaths files = ListFiles(AssetFolder() + "/sounds", {".wav", ".ogg"});
  return files;
}

// A little-endian number in a file; 0 beyond its end.
template <class T>
T At(std::string_view bytes, size_t place) {
  T value = 0;
  // Subtracts instead of adding, so that a huge place cannot wrap round and pass.
  if (place <= bytes.size() && sizeof(T) <= bytes.size() - place)
    std::memcpy(&value, bytes.data() + place, sizeof(T));
  return value;
}

// The start of a file is enough, as a rule.
double WavLength(std::string_view bytes, size_t wholeSize) {
  double bytesPerSecond = 0;
  for (size_t chunk = 12; chunk + 8 <= bytes.size();) {
    const auto size = At<uint32_t>(bytes, chunk + 4);
    if (bytes.substr(chunk, 4) == "fmt ") bytesPerSecond = At<uint32_t>(bytes, chunk + 16);
    // Needs the rate from a "fmt " chunk before it: 176400 bytes at 88200 a second last 2 seconds.
    // A chunk that claims more than the file holds gives 0.
    if (bytes.substr(chunk, 4) == "data")
      return bytesPerSecond && size <= wholeSize - chunk - 8 ? size / bytesPerSecond : 0;
    // Chunks start at even places: a size of 5 moves on by 8 + 5 + 1 = 14.
    chunk += 8 + size_t{size} + size % 2;
  }
  return 0;
}

// The last page tells how many samples there have been, and that it is the last.
double OggLength(std::string_view bytes) {
  const size_t head = bytes.find("\x01vorbis"), last = bytes.rfind("OggS");
  if (head == bytes.npos || last == bytes.npos || !(At<uint8_t>(bytes, last + 5) & 4)) return 0;
  const auto samplesPerSecond = At<uint32_t>(bytes, head + 12);
  return samplesPerSecond ? static_cast<double>(At<int64_t>(bytes, last + 6)) / samplesPerSecond
                          : 0;
}

double ReadLength(const std::string& path) {
  constexpr size_t headSize = 4096;
  std::ifstream file(path, std::ios::binary);
  std::string bytes(headSize, 0);
  file.read(bytes.data(), headSize);
  bytes.resize(static_cast<size_t>(file.gcount()));
  const bool isWav = bytes.starts_with("RIFF");
  std::error_code error;
  const size_t size = std::filesystem::file_size(path, error);
  if (const double length = isWav ? WavLength(bytes, size) : 0; length > 0) return length;
  // A file shorter than the head has left the stream failed, and nothing more could be read
  // without this.
  file.clear();
  bytes.append(std::istreambuf_iterator<char>(file), {});
  return isWav ? WavLength(bytes, size) : OggLength(bytes);
}

}  // namespace

void AudioClip::Check() {
  for (const auto& [name, file] : Files()) Get(name);
}

bool AudioClip::Has(const std::string& name) { return Files().contains(name); }

AudioClipPtr AudioClip::Get(const std::string& name) {
  static std::map<std::string, AudioClip> clips;
  if (name.empty()) return nullptr;
  const auto [known, isNew] = clips.try_emplace(name);
  AudioClip& clip = known->second;
  // A name without a file stays in the map too, so it is looked up once but logged at each call.
  if (isNew) {
    clip.name = name;
    if (const auto file = Files().find(name); file != Files().end()) {
      clip.file = file->second;
      clip.length = ReadLength(clip.file);
      if (clip.length <= 0) Log::Error(clip.file + ": it holds no whole sound");
      Mixer::Prepare(clip);
    }
  }
  if (!clip.file.empty()) return &clip;
  Log::Error("there is no sound \"" + name + "\"");
  return nullptr;
}

// Asks Has first, so an unknown name leaves the clip as it was and logs nothing; blank text sets
// none and succeeds.
bool FromText(std::string_view text, AudioClipPtr& clip) {
  const std::string name(Trim(text));
  if (!name.empty() && !AudioClip::Has(name)) return false;
  clip = AudioClip::Get(name);
  return true;
}
