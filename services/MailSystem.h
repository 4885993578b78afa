#pragma once

#include "engine/core/Object.h"
#include "framework/time/Date.h"

// The player's letters.
class MailSystem : public Object {
 public:
  // Asks the server again after the interval, and forgets letters read so long ago.
  MailSystem(Duration syncInterval, Duration expiryOfRead);
};
