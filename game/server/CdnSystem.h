#pragma once

#include <string>

#include "framework/base/Singleton.h"

// Patches the game's tables with what the content server has.
class CdnSystem : public Singleton<CdnSystem> {
 public:
  // Empty until a patch ran.
  std::string nowCdnVersion;
};
