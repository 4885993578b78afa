/*
 * Fits the camera's viewport to a target shape, with bars only where they are allowed. All four
 * values are worked out from the screen and none from the old viewport, so Fit can run again at
 * each return of focus.
 */
#include "shelf/cameras/CameraAspectRatio.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/system/Format.h"

COMPONENT(CameraAspectRatio)

namespace {

std::string Describe(const Rect& area) {
  return Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", area.x, area.y, area.width,
                area.height);
}

}  // namespace

void CameraAspectRatio::Fit() {
  const Vec2 screen = Screen::Size();
  float target = width / height;
  // How far the safe area is off the screen's middle, as a share of it.
  Vec2 offset;
  if (isSafeArea) {
    const Rect safe = Screen::SafeArea();
    target = safe.width / safe.height;
    // The right margin less the left one, and the same upright; 0 when both are equal.
    offset = {(screen.x - safe.width - 2 * safe.x) / safe.width,
              (screen.y - safe.height - 2 * safe.y) / safe.height};
  }
  // Below 1 the screen is taller than the target.
  const float shape = screen.x / screen.y / target;
  const auto camera = Owner().Find<Camera>();
  Rect view = camera->viewport;
  Log::Debug("before : " + Describe(view));
  // At 16:9 on a screen of 1080 by 1920 the shape is about 0.32: the view takes 0.32 of the height
  // and starts at 0.34.
  const bool isTall = isLetterBoxY && shape < 1;
  view.height = isTall ? shape : 1;
  view.y = isTall ? (1 - shape - offset.y) / 2 : 0;
  // On 2400 by 1080 the shape is 1.25, so the width is 0.8 and x is 0.1.
  const bool isWide = isLetterBoxX && shape > 1;
  view.width = isWide ? 1 / shape : 1;
  view.x = isWide ? (1 - 1 / shape - offset.x) / 2 : 0;
  camera->viewport = view;
  Log::Debug("after : " + Describe(view));
}
