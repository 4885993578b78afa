#pragma once

#include "engine/core/Event.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Box.h"
#include "engine/ui/Mask.h"

ENUM(ScrollDirection, vertical, horizontal, both)

// A window onto more than fits in it. What stands in it is laid out as in any box and may go on
// beyond its lower or right edge; free boxes stay where they are.
//
//   <ScrollView width="900" height="1200" layout="column" gap="12">
//     <Text id="story" wrap="true"/>
//   </ScrollView>
class ScrollView : public Mask, public PointerListener {
 public:
  ScrollDirection direction = ScrollDirection::vertical;
  // Whether the player can move it.
  bool interactable = true;
  Event<> onScroll;
  FIELDS_OF(Mask, direction, interactable, onScroll)

  // How far it is scrolled, to the right and down, in canvas units; 0 at the beginning.
  Vec2 Scrolled() const { return scrolled; }
  void ScrollTo(Vec2 offset);
  // How far it can be scrolled.
  Vec2 Farthest();
  void Stop();

  bool OnTouch(const PointerEvent& event) override;
  bool TakesDrag(Vec2 way) override;
  void OnDragBegin(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  bool OnWheel(const PointerEvent& event) override;

 protected:
  // How large all that can be seen in it is.
  virtual Vec2 Extent();
  virtual void OnMoved() {}

  void OnCreate() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  bool IsAlongX() const { return direction != ScrollDirection::vertical; }
  bool IsAlongY() const { return direction != ScrollDirection::horizontal; }
  void Move(Vec2 offset);
  // What it is beyond its ends.
  Vec2 Excess();

  Vec2 scrolled;
  // In canvas units a second.
  Vec2 speed;
  int draggedBy = -1;
  double draggedAt = 0;
};
