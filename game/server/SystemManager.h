#pragma once

#include "framework/base/Singleton.h"

class CdnSystem;

// Holds the services of which there is one, and knows what kind of build is running.
class SystemManager : public Singleton<SystemManager> {
 public:
  // Empty while the game runs without content patches.
  Ref<CdnSystem> cdnSystem;
};
