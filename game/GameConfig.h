#pragma once

#include "engine/content/DataAsset.h"

// How this build is configured.
class GameConfig : public DataAsset {
 public:
  // Show texts in one language whatever the device speaks; the first that is set decides.
  bool checkEng = false;
  bool checkJp = false;
  bool checkPt = false;
  bool checkEs = false;
  bool checkZh = false;
  FIELDS(checkEng, checkJp, checkPt, checkEs, checkZh)

  // Empty until a configuration is installed.
  static Ref<GameConfig> Instance() { return instance; }
  // Makes this the build's configuration.
  void Set() { instance = this; }

 private:
  static inline Ref<GameConfig> instance;
};
