#pragma once

#include <string>
#include <vector>

#include "characters/sound/CharacterSoundType.h"
#include "engine/content/DataAsset.h"

struct CharacterSoundData {
  // The clip's name.
  std::string fileName;
  CharacterSoundType type = CharacterSoundType::None;
  // Seconds of real time: until it first plays, and between its repeats.
  float delay = 0;
  float interval = 0;
  FIELDS(fileName, type, delay, interval)
};

// What a character sounds like.
class CharacterSoundSO : public DataAsset {
 public:
  std::vector<CharacterSoundData> sfxList;
  FIELDS(sfxList)
};
