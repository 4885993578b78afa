#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

// Is heard when its object appears, and when it goes.
class ActiveSound : public Component {
 public:
  std::string activeSoundName;
  std::string inactiveSoundName;
  // Of a crowd that is heard once.
  bool isBattleSound = false;
  FIELDS(activeSoundName, inactiveSoundName, isBattleSound)

 protected:
  void OnEnable() override;
  void OnDisable() override;
};

struct SoundInfo {
  std::string fileName;
  // In seconds of game time.
  float delay = 0;
  FIELDS(fileName, delay)
};

// Several sounds, one after the other. They come though their object is gone by then.
class ActiveSoundExpansion : public Component {
 public:
  std::vector<SoundInfo> activeSoundList;
  bool isBattleSound = false;
  FIELDS(activeSoundList, isBattleSound)

 protected:
  void OnEnable() override;
};

// The music of a scene.
class BgmSound : public Component {
 public:
  std::string fileName;
  FIELDS(fileName)

 protected:
  void OnEnable() override;
};
