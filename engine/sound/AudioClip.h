#pragma once

#include <string>
#include <string_view>

#include "engine/core/LastingPtr.h"

// A named sound: assets/sounds/**/Sfx_Click.wav (or .ogg) is the clip "Sfx_Click".
class AudioClip {
 public:
  const std::string& Name() const { return name; }
  const std::string& File() const { return file; }
  // In seconds.
  double Length() const { return length; }

  // None, and an error in the log, for a name that no file has. An empty name is no clip.
  static LastingPtr<AudioClip> Get(const std::string& name);
  static bool Has(const std::string& name);
  // Reads every file, to log which are damaged.
  static void Check();

 private:
  std::string name;
  std::string file;
  double length = 0;
};

using AudioClipPtr = LastingPtr<AudioClip>;

// In templates and data assets a clip is its name.
bool FromText(std::string_view text, AudioClipPtr& clip);
