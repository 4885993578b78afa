#include "engine/core/Time.h"

#include <algorithm>
#include <chrono>
#include <cmath>

namespace {

constexpr int64_t ticksPerSecond = 10'000'000;
// After a long pause the battle goes on where it stood instead of leaping ahead.
constexpr double longestFrame = 1.0 / 3;

bool isManual = false;
int64_t deviceStart = 0;
int64_t deviceShift = 0;

int64_t SystemClock() {
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, ticksPerSecond>>;
  return std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch())
      .count();
}

}  // namespace

Time::Clocks Time::now;

void Time::SetScale(double scale) { now.scale = std::max(0.0, scale); }

int64_t Time::Device() {
  if (!isManual) return SystemClock() + deviceShift;
  return deviceStart + std::llround(now.real * ticksPerSecond) + deviceShift;
}

void Time::ShiftDevice(double seconds) { deviceShift += std::llround(seconds * ticksPerSecond); }

void Time::Advance(double realSeconds) {
  now.realDelta = realSeconds;
  now.delta = std::min(realSeconds, longestFrame) * now.scale;
  now.real += now.realDelta;
  now.game += now.delta;
  ++now.frame;
}

bool Time::TakeFixedStep() {
  const double next = static_cast<double>(now.fixedSteps + 1) * fixedStep;
  if (now.game < next - rounding) return false;
  ++now.fixedSteps;
  return true;
}

void Time::Reset(bool manual) {
  now = {};
  isManual = manual;
  deviceStart = SystemClock();
  deviceShift = 0;
}
