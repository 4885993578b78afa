/*
 * Draws numbers, points and names from one generator per thread. Each draw moves that generator
 * on, so after a Seed the order of calls decides who gets which number. Begin and Seed reach the
 * calling thread's generator only.
 */
#include "engine/system/Random.h"

#include <algorithm>
#include <random>

namespace {

std::mt19937_64 NewSource() {
  std::random_device device;
  std::seed_seq seed{device(), device(), device(), device(), device(), device(), device()};
  return std::mt19937_64(seed);
}

// One for each thread, so that none waits or shares numbers with another.
std::mt19937_64& Source() {
  thread_local std::mt19937_64 source = NewSource();
  return source;
}

float Side() { return static_cast<float>(Random::Fraction() * 2 - 1); }

}  // namespace

uint64_t Random::Next() { return Source()(); }

// A generator made without a seed starts from the standard's fixed one.
void Random::Begin(bool isManual) { Source() = isManual ? std::mt19937_64() : NewSource(); }

void Random::Seed(uint64_t seed) { Source().seed(seed); }

int64_t Random::Int64(int64_t min, int64_t max) {
  if (max <= min) return min;
  // The distribution includes both ends, hence max - 1: from 3 to 5 gives 3 or 4.
  return std::uniform_int_distribution<int64_t>(min, max - 1)(Source());
}

// The upper 53 bits, at most 2^53 - 1, divided by just that number, so the largest draw gives
// exactly 1.
double Random::Fraction() { return static_cast<double>(Next() >> 11) / 0x1.fffffffffffffp52; }

float Random::Float(float min, float max) {
  const double from = min, length = double{max} - from;
  return static_cast<float>(from + length * Fraction());
}

Vec2 Random::InDisc() {
  while (true) {
    const Vec2 point{Side(), Side()};
    if (point.x * point.x + point.y * point.y <= 1) return point;
  }
}

Vec3 Random::InBall() {
  while (true) {
    const Vec3 point{Side(), Side(), Side()};
    if (point.x * point.x + point.y * point.y + point.z * point.z <= 1) return point;
  }
}

std::string Random::Guid() {
  constexpr char digits[] = "0123456789abcdef";
  // Says that it was made by chance.
  std::string guid = "00000000-0000-4000-8000-000000000000";
  uint64_t bits = 0;
  int left = 0;
  for (char& letter : guid) {
    if (letter == '-' || letter == '4') continue;
    if (left == 0) {
      bits = Next();
      left = 16;
    }
    // The '8' becomes 8, 9, a or b. It uses up 4 bits all the same, so one draw serves 16 digits.
    letter = digits[letter == '8' ? 8 + (bits & 3) : bits & 15];
    bits >>= 4;
    --left;
  }
  return guid;
}
