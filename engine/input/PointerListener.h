#pragma once

#include "engine/core/Math.h"

// A finger or the mouse, at something on a canvas. In pixels from the lower left.
struct PointerEvent {
  int pointer = 0;
  Vec2 position{};
  // Where it was pressed.
  Vec2 origin{};
  // Since the last event, of a drag.
  Vec2 delta{};
  // In steps of a mouse's wheel.
  Vec2 wheel{};
};

// A component that fingers and the mouse can touch. Of what lies under the pointer, the topmost
// counts, and there the nearest object upwards with a listener; all listeners on it are told.
class PointerListener {
 public:
  virtual ~PointerListener() = default;

  virtual void OnPress(const PointerEvent&) {}
  // Also when a drag begins elsewhere; no click follows then.
  virtual void OnRelease(const PointerEvent&) {}
  // Pressed and released here.
  virtual void OnClick(const PointerEvent&) {}

  // Whether it is made to be tapped again and again: taps count while it says the same, whatever
  // marks come and go on it.
  virtual bool TakesManyTaps() const { return false; }

  // Itself or something that stands on it is pressed. True when that press is its own business and
  // goes no further: a tap that stops a moving list.
  virtual bool OnTouch(const PointerEvent&) { return false; }

  // Whether it follows a pointer that was pressed on it or on something that stands on it and now
  // moves this way. The nearest one that does gets the drag; the click underneath is off. What was
  // pressed itself may take it too, and stays pressed until the finger lifts.
  virtual bool TakesDrag(Vec2 way) { return static_cast<void>(way), false; }
  virtual void OnDragBegin(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnDragEnd(const PointerEvent&) {}

  // False hands the wheel on upwards.
  virtual bool OnWheel(const PointerEvent&) { return false; }
};
