#include "battle/effects/NumberLanes.h"

#include <algorithm>
#include <utility>

#include "battle/effects/HpEffect.h"
#include "battle/field/FieldCover.h"
#include "engine/core/SceneObject.h"
#include "engine/field/Camera.h"

namespace {

// In world units. What is higher than this above a foe no longer seems to be his.
constexpr float reach = 2.8f;
// Where the boards come down to a foe's head, numbers begin so far below them, but no farther below
// where they would.
constexpr float leastRoom = 1.2f;
constexpr float farthestBelow = 0.8f;
// Up to the edge of the view.
constexpr float edge = 0.12f;
// How far a number rises while it is seen.
constexpr float rise = 0.14f;

float InView(float x, float width) {
  const auto camera = Camera::Main();
  if (!camera) return x;
  const Rect view = camera->View();
  const float most = std::max(0.f, (view.width - width) / 2 - edge);
  return std::clamp(x, view.Center().x - most, view.Center().x + most);
}

bool Meet(const Rect& one, const Rect& other) {
  constexpr float tolerance = 0.001f;
  const Vec2 both = one.Cut(other).Size();
  return both.x > tolerance && both.y > tolerance;
}

}  // namespace

void NumberLanes::KeepInView() {
  for (const auto& one : numbers) {
    if (!one) continue;
    const float x = one->place.Center().x, seen = InView(x, one->place.width);
    if (x == seen) continue;
    one->place.x += seen - x;
    one->Owner().SetPosition(one->place.Center());
    for (const auto& other : numbers) {
      if (!other || other == one || !Meet(one->place, other->place)) continue;
      const bool isShorter = one->endTime < other->endTime;
      (isShorter ? one : other)->Release();
      if (isShorter) break;
    }
  }
}

void NumberLanes::Clear() {
  for (const auto& one : std::exchange(numbers, {}))
    if (one) one->Release();
}

void NumberLanes::Place(const Ref<HpEffect>& number, Vec3 wanted, bool isOverBar) {
  const Vec2 size = number->Size();
  const float left = InView(wanted.x, size.x) - size.x / 2;
  float ceiling = FieldCover::CeilingOver(left, left + size.x) - rise;
  const float room = isOverBar ? size.y : leastRoom;
  const float lowest = std::clamp(ceiling - room, wanted.y - farthestBelow, wanted.y);
  // With a page of the menu open, the boards cover his head: better there than under his feet.
  if (lowest + size.y > ceiling) ceiling = lowest + leastRoom;
  Rect place{left, lowest, size.x, size.y};

  std::erase_if(numbers, [&](const auto& one) { return !one || one == number; });
  std::vector<Ref<HpEffect>> column;
  for (const auto& one : numbers)
    if (one->place.x < place.Right() && place.x < one->place.Right() && one->place.Top() > lowest)
      column.push_back(one);
  std::ranges::sort(column, {}, [](const auto& one) { return one->place.y; });
  for (const auto& one : column)
    if (one->place.y < place.Top()) place.y = std::max(place.y, one->place.Top());

  // One that is higher than its room finds none, even where no other stands.
  const float highest = std::min(ceiling, lowest + reach) - size.y;
  if (place.y > highest && !column.empty()) {
    const auto first =
        std::ranges::min_element(column, {}, [](const auto& one) { return one->endTime; });
    place.y = std::clamp((*first)->place.y, lowest, std::max(lowest, highest));
    for (const auto& one : column)
      if (one->place.y < place.Top() && place.y < one->place.Top()) one->Release();
  }
  number->place = place;
  number->Owner().SetPosition(place.Center());
  numbers.push_back(number);
}
