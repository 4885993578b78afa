#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Task.h"
#include "engine/input/PointerListener.h"
#include "shelf/views/IUIBaseView.h"

namespace Orvik {

// A panel of pages side by side, each as wide as the screen, that a drag to the left or right leafs
// through.
class UIPageSwiper : public Component, public IUIBaseView, public PointerListener {
 public:
  // Where the panel rests for the current page.
  Vec3 panelLocation;
  // The share of the screen's width that a drag must cover to change the page.
  float percentThreshold = 0.2f;
  // Seconds that the panel takes to come to rest.
  float easing = 0.5f;
  // Pages are numbered from 1.
  int totalPages = 1;
  int currentPage = 1;
  FIELDS(percentThreshold, easing, totalPages, currentPage)

  void Init() {}
  void Show() override {}
  void Hide() override {}

  bool TakesDrag(Vec2 way) override { return std::abs(way.x) > std::abs(way.y); }
  void OnDragBegin(const PointerEvent&) override { movement.Cancel(); }
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;

 protected:
  void OnStart() override { panelLocation = Owner().LocalPosition(); }

 private:
  // Of the space in which the panel moves.
  float UnitsPerPixel() const;
  Task<> MoveTo(Vec3 target, CancelSource cancel);

  CancelSource movement;
};

}  // namespace Orvik
