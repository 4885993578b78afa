#include "shelf/views/UIPageSwiper.h"

#include <algorithm>
#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Box.h"

namespace Orvik {

COMPONENT(UIPageSwiper)

float UIPageSwiper::UnitsPerPixel() const {
  SceneObject* parent = Owner().Parent();
  return parent ? 1 / Box::Of(*parent).ToPixels().a : 1;
}

void UIPageSwiper::OnDrag(const PointerEvent& event) {
  const float way = (event.position.x - event.origin.x) * UnitsPerPixel();
  Owner().SetLocalPosition(panelLocation + Vec3(way, 0));
}

void UIPageSwiper::OnDragEnd(const PointerEvent& event) {
  const float toLeft = (event.origin.x - event.position.x) / Screen::Size().x;
  const int page = std::clamp(currentPage + (toLeft > 0 ? 1 : -1), 1, std::max(1, totalPages));
  if (std::abs(toLeft) >= percentThreshold && page != currentPage) {
    const float width = Screen::Size().x * UnitsPerPixel();
    panelLocation.x -= static_cast<float>(page - currentPage) * width;
    currentPage = page;
  }
  MoveTo(panelLocation, movement.Renew()).Forget();
}

Task<> UIPageSwiper::MoveTo(Vec3 target, CancelSource cancel) {
  const Ref<SceneObject> panel = &Owner();
  const Vec3 start = panel->LocalPosition();
  for (float time = 0; time <= 1;) {
    co_await NextFrame(cancel);
    if (!panel) co_return;
    time = easing > 0 ? time + static_cast<float>(Time::Delta()) / easing : 2;
    const float part = std::min(time, 1.f);
    panel->SetLocalPosition(Lerp(start, target, part * part * (3 - 2 * part)));
  }
}

}  // namespace Orvik
