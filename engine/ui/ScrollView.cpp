/*
 * Moves the content of a box by finger, by wheel and by its own momentum. Drag events shift the
 * offset at once and estimate a speed; after the finger lifts, OnUpdate carries on with that
 * speed, slows it and pulls back whatever lies beyond the ends. Each change of the offset passes
 * through Move, which hands it to the box before OnMoved and onScroll hear of it. While draggedBy
 * holds a pointer, OnUpdate leaves the offset to the finger.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"

COMPONENT(ScrollView)

namespace {

// What is left of its speed after a second of gliding.
constexpr float glide = 0.08f;
// In canvas units a second; slower gliding ends at once.
constexpr float leastSpeed = 12;
// A finger that rests this long before it lifts throws nothing.
constexpr double restTime = 0.08;
// How much of the way back it goes in a second, as a power of e.
constexpr float springBack = 14;
constexpr float wheelStep = 120;

}  // namespace

void ScrollView::OnCreate() { Box::Of(Owner()).LetOverflow(IsAlongX(), IsAlongY()); }

Vec2 ScrollView::Extent() { return Box::Of(Owner()).ContentSize(); }

Vec2 ScrollView::Farthest() {
  const Vec2 room = Box::Of(Owner()).Size(), all = Extent();
  return {IsAlongX() ? std::max(0.f, all.x - room.x) : 0,
          IsAlongY() ? std::max(0.f, all.y - room.y) : 0};
}

// With an end at 300, an offset of 340 gives 40, one of -25 gives -25, and anything between 0 and
// 300 gives 0.
Vec2 ScrollView::Excess() {
  const Vec2 end = Farthest();
  return {scrolled.x - std::clamp(scrolled.x, 0.f, end.x),
          scrolled.y - std::clamp(scrolled.y, 0.f, end.y)};
}

void ScrollView::Move(Vec2 offset) {
  // OnUpdate calls this also at rest; without the check onScroll would fire on every update.
  if (offset == scrolled) return;
  scrolled = offset;
  // Scrolling right shifts the content left, and scrolling down shifts it up, hence the two signs.
  Box::Of(Owner()).SetScroll({-scrolled.x, scrolled.y});
  OnMoved();
  onScroll();
}

void ScrollView::ScrollTo(Vec2 offset) {
  Stop();
  const Vec2 end = Farthest();
  Move({std::clamp(offset.x, 0.f, end.x), std::clamp(offset.y, 0.f, end.y)});
}

void ScrollView::Stop() {
  speed = {};
  Move(scrolled - Excess());
}

// --- The player ---

bool ScrollView::OnTouch(const PointerEvent&) {
  const bool wasMoving = speed.Length() > 10 * leastSpeed;
  speed = {};
  return wasMoving;
}

// Refuses a second pointer while one drags, and a drag across the direction of the view or without
// anything to scroll.
bool ScrollView::TakesDrag(Vec2 way) {
  if (!interactable || draggedBy >= 0) return false;
  const Vec2 end = Farthest();
  const bool isSideways = std::abs(way.x) > std::abs(way.y);
  if (direction == ScrollDirection::both) return end != Vec2();
  return isSideways ? IsAlongX() && end.x > 0 : IsAlongY() && end.y > 0;
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
  draggedBy = event.pointer;
  draggedAt = Time::Real();
  speed = {};
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (event.pointer != draggedBy) return;
  const Affine toUnits = Box::Of(Owner()).ToPixels().Inverse();
  // Both points go through the same transform, so its offset cancels out and only the distance
  // remains.
  const Vec2 moved = toUnits * event.position - toUnits * (event.position - event.delta);
  Vec2 by{IsAlongX() ? -moved.x : 0, IsAlongY() ? moved.y : 0};
  // Beyond its ends it follows reluctantly.
  const Vec2 excess = Excess();
  // The product is positive only when the move leads further out: 30 beyond the end, a pull of 10
  // counts as 4, but 10 on the way back stays 10.
  if (excess.x * by.x > 0) by.x *= 0.4f;
  if (excess.y * by.y > 0) by.y *= 0.4f;
  Move(scrolled + by);

  // The lower limit keeps two events at the same moment from dividing by zero.
  const double passed = std::max(Time::Real() - draggedAt, 1.0 / 120);
  draggedAt = Time::Real();
  // Half old, half new, so one jerky event does not decide the throw: at a steady 600 the speed
  // goes 0, 300, 450.
  speed = Lerp(speed, by * static_cast<float>(1 / passed), 0.5f);
}

void ScrollView::OnDragEnd(const PointerEvent& event) {
  if (event.pointer != draggedBy) return;
  draggedBy = -1;
  // draggedAt is the time of the last movement, not of the drag's beginning.
  if (Time::Real() - draggedAt > restTime) speed = {};
}

bool ScrollView::OnWheel(const PointerEvent& event) {
  const Vec2 end = Farthest();
  if (!interactable || end == Vec2()) return false;
  const float steps = event.wheel.y != 0 ? event.wheel.y : -event.wheel.x;
  const float by = -steps * wheelStep;
  ScrollTo(scrolled + (IsAlongY() ? Vec2{0, by} : Vec2{by, 0}));
  return true;
}

// A pointer left in draggedBy would make TakesDrag refuse each later drag and keep OnUpdate from
// gliding.
void ScrollView::OnDisable() {
  draggedBy = -1;
  speed = {};
}

void ScrollView::OnUpdate() {
  if (draggedBy >= 0) return;
  // After a long hitch the content goes on by a tenth of a second at most instead of leaping.
  const auto passed = static_cast<float>(std::min(Time::RealDelta(), 0.1));
  Vec2 to = scrolled;
  if (speed != Vec2()) {
    to += speed * passed;
    // As a power of the time passed, the slowing is the same at any frame rate.
    speed = speed * std::pow(glide, passed);
    if (speed.Length() < leastSpeed) speed = {};
  }
  if (const Vec2 excess = Excess(); excess != Vec2()) {
    // The exponential alone would never quite arrive, so the last half unit is closed in one step.
    // At 60 frames a second about a fifth of the excess goes per frame.
    const float back = excess.Length() < 0.5f ? 1 : 1 - std::exp(-springBack * passed);
    to -= excess * back;
    // It must not go on against the spring.
    if (excess.x != 0) speed.x *= 1 - back;
    if (excess.y != 0) speed.y *= 1 - back;
  }
  Move(to);
}
