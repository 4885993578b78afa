#pragma once

#include "engine/core/Math.h"

// The picture that the player sees: a window, or memory when the game runs without one. In pixels,
// from the lower left.
class Screen {
 public:
  static Vec2 Size() { return size; }
  // Clear of notches and rounded corners.
  static Rect SafeArea() { return safeArea; }

  static int FrameRate() { return frameRate; }
  static void SetFrameRate(int framesPerSecond) { frameRate = framesPerSecond; }
  // Whether the device may dim and lock the screen while the game runs.
  static bool CanSleep() { return canSleep; }
  static void SetCanSleep(bool value) { canSleep = value; }

  // For the window, and for tests that try other devices.
  static void Resize(Vec2 pixels) { Resize(pixels, {0, 0, pixels.x, pixels.y}); }
  static void Resize(Vec2 pixels, Rect safe) {
    size = pixels;
    safeArea = safe;
  }

 private:
  static inline Vec2 size{540, 960};
  static inline Rect safeArea{0, 0, 540, 960};
  static inline int frameRate = 60;
  static inline bool canSleep = true;
};
