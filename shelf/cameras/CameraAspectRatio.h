#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"

// Keeps the camera beside it at one shape on every screen. What is left of the screen stays black.
class CameraAspectRatio : public Component {
 public:
  // Takes the safe area's shape instead of the one below.
  bool isSafeArea = false;
  // Where there may be bars: at the sides, at top and bottom.
  bool isLetterBoxX = false;
  bool isLetterBoxY = false;
  float width = 1920;
  float height = 1080;
  FIELDS(isSafeArea, isLetterBoxX, isLetterBoxY, width, height)

 protected:
  void OnStart() override { Fit(); }
  void OnFocus(bool hasFocus) override {
    if (hasFocus) Fit();
  }

 private:
  void Fit();
};
