#pragma once

#include "engine/core/Math.h"
#include "engine/core/PerRun.h"

// The picture that the player sees: a window, or memory when the game runs without one. In pixels,
// from the lower left.
class Screen {
 public:
  static Vec2 Size() { return now->size; }
  // Clear of notches and rounded corners.
  static Rect SafeArea() { return now->safeArea; }

  static int FrameRate() { return now->frameRate; }
  static void SetFrameRate(int framesPerSecond) { now->frameRate = framesPerSecond; }
  // Whether the device may dim and lock the screen while the game runs.
  static bool CanSleep() { return now->canSleep; }
  static void SetCanSleep(bool value) { now->canSleep = value; }

  // For the window, and for tests that try other devices.
  static void Resize(Vec2 pixels) { Resize(pixels, {0, 0, pixels.x, pixels.y}); }
  static void Resize(Vec2 pixels, Rect safe) {
    now->size = pixels;
    now->safeArea = safe;
  }

 private:
  struct State {
    Vec2 size{540, 960};
    Rect safeArea{0, 0, 540, 960};
    int frameRate = 60;
    bool canSleep = true;
  };
  static inline PerRun<State> now;
};
