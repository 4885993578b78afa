#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Math.h"

// The game's one source of chance.
class Random {
 public:
  // From `min` up to, not including, `max`; `min` where nothing lies between.
  static int32_t Int(int32_t min, int32_t max) { return static_cast<int32_t>(Int64(min, max)); }
  static int32_t Int(int32_t max) { return Int(0, max); }
  static int64_t Int64(int64_t min, int64_t max);
  // From 0 to 1, both included.
  static double Fraction();
  // Both ends included.
  static float Float(float min, float max);
  static bool Bool() { return Next() >> 63; }
  // A point of the disc or ball of radius 1, each as likely as any other.
  static Vec2 InDisc();
  static Vec3 InBall();
  // A name that nothing else on earth has: "1b4e28ba-2fa1-41d2-883f-0016d3cca427".
  static std::string Guid();

  // For Engine::Begin: every run driven by hand draws the same numbers, no other does.
  static void Begin(bool isManual);
  // The same numbers from here on in every run. For tests.
  static void Seed(uint64_t seed);

 private:
  // 64 random bits.
  static uint64_t Next();
};
