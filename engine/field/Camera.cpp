#include "engine/field/Camera.h"

#include "engine/content/ContentType.h"
#include "engine/core/PerRun.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"

COMPONENT(Camera)

namespace {

// All that are active.
PerRun<std::vector<Ref<Camera>>> cameras;

}  // namespace

Ref<Camera> Camera::Main() {
  return cameras->size() == 1 ? cameras->front() : Scenes::FindActive<Camera>();
}

// Nobody looks through the whole scene for the only one.
std::vector<Ref<Camera>> Camera::All() {
  return cameras->size() > 1 ? Scenes::FindAllActive<Camera>() : *cameras;
}

void Camera::OnEnable() { cameras->push_back(this); }
void Camera::OnDisable() { std::erase(*cameras, Ref<Camera>(this)); }

Rect Camera::ViewportPixels() const {
  const Vec2 screen = Screen::Size();
  return {viewport.x * screen.x, viewport.y * screen.y, viewport.width * screen.x,
          viewport.height * screen.y};
}

Rect Camera::View() const {
  const Rect pixels = ViewportPixels();
  const Vec2 center = Owner().Position().Flat();
  const float width = pixels.height > 0 ? 2 * size * pixels.width / pixels.height : 0;
  return {center.x - width / 2, center.y - size, width, 2 * size};
}

Affine Camera::WorldToPixels() const {
  const Rect pixels = ViewportPixels();
  const float scale = size > 0 ? pixels.height / (2 * size) : 0;
  const Vec2 center = Owner().Position().Flat();
  return Affine::Move(pixels.Center()) * Affine::Scale({scale, scale}) *
         Affine::Move({-center.x, -center.y});
}
