#include "battle/effects/NumberLanes.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "battle/effects/HpEffect.h"

namespace {

// In world units. The field's lower left corner, and how large the places on it are.
constexpr Vec2 corner{-6.4f, -1};
constexpr float columnWidth = 0.4f;
constexpr float rowHeight = 0.44f;
// So many rows higher than it wants to be a number still belongs to whoever was hit.
constexpr int highest = 5;

// When the last of them goes; 0 when nobody is there.
double EndOf(std::span<const Ref<HpEffect>> places) {
  double end = 0;
  for (const auto& number : places)
    if (number) end = std::max(end, number->endTime);
  return end;
}

}  // namespace

Vec3 NumberLanes::Place(const Ref<HpEffect>& number, Vec3 wanted, float width) {
  const auto column = [](float x) {
    return static_cast<int>(std::floor((x - corner.x) / columnWidth));
  };
  const int first = std::max(column(wanted.x - width / 2), 0);
  const int last = std::min(column(wanted.x + width / 2), columns - 1);
  const int lowest = static_cast<int>(std::lround((wanted.y - corner.y) / rowHeight));
  // What is far from the field disturbs nobody.
  if (first > last || lowest < 0 || lowest >= rows) return wanted;

  const auto placesIn = [&](int row) {
    return std::span(field[row]).subspan(first, last - first + 1);
  };
  int best = lowest;
  double bestEnd = EndOf(placesIn(lowest));
  for (int row = lowest + 1; bestEnd > 0 && row < std::min(lowest + highest, rows); ++row)
    if (const double end = EndOf(placesIn(row)); end < bestEnd) {
      best = row;
      bestEnd = end;
    }
  for (Ref<HpEffect>& place : placesIn(best)) {
    if (const auto before = place) before->Release();
    place = number;
  }
  wanted.y = corner.y + rowHeight * static_cast<float>(best);
  return wanted;
}
