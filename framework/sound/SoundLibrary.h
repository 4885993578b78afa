#pragma once

#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Fields.h"
#include "engine/sound/AudioClip.h"

// Clips that the SoundManager can play.
class SoundLibrary : public DataAsset {
 public:
  std::vector<AudioClipPtr> sfxList;
  std::vector<AudioClipPtr> bgmList;
  FIELDS(sfxList, bgmList)
};
