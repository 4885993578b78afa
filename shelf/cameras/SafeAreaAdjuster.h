#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Task.h"

// Shortens a box as high as the screen on tall Apple phones, whose notches and home bars take more
// than their safe area says.
class SafeAreaAdjuster : public Component {
 public:
  // For a box at the foot of the screen, which keeps half as much clear.
  bool adjustForBottom = false;
  // Width over height: narrower screens are adjusted.
  float targetAspectRatio = 0.5625f;
  FIELDS(adjustForBottom, targetAspectRatio)

 protected:
  void OnStart() override { AdjustOnApple().Forget(); }

 private:
  Task<> AdjustOnApple();
  void Adjust();
};
