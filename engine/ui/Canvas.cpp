/*
 * Turns canvas units into pixels and back, and draws what stands on a canvas. A screen canvas is
 * scaled evenly so that its least size fits into Room(), from which its wanted size, scale and
 * centre all follow. A canvas on the field goes through the main camera instead. A nested canvas
 * asks for no size and draws nothing itself; the outermost one does the drawing.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"

COMPONENT(Canvas)

namespace {

constexpr Affine fromUnits{1 / Renderer::unitsPerWorldUnit, 0, 0,
                           1 / Renderer::unitsPerWorldUnit, 0, 0};

}  // namespace

void Canvas::OnAttach() { Box::Of(Owner()); }

bool Canvas::IsNested() const {
  const SceneObject* parent = Owner().Parent();
  return parent && parent->FindAbove<Canvas>();
}

Rect Canvas::Room() const {
  return safeArea ? Screen::SafeArea() : Rect{0, 0, Screen::Size().x, Screen::Size().y};
}

// The smaller ratio wins, so that the least size fits whole: a room of 1080 x 2400 gives min(1,
// 1.25) = 1. The lower bound keeps an empty room from giving a scale of 0.
float Canvas::PixelsPerUnit(Rect room) {
  return std::max(1e-3f, std::min(room.width / leastSize.x, room.height / leastSize.y));
}

// In a room of 1440 x 1920 the height decides: it stays 1920, and the width becomes 1920 * 1440 /
// 1920 = 1440.
Vec2 Canvas::WantedSize(float) {
  if (IsOnField() || IsNested()) return {};
  const Rect room = Room();
  if (room.width <= 0 || room.height <= 0) return leastSize;
  // The side that decides is exact.
  return room.width * leastSize.y < room.height * leastSize.x
             ? Vec2{leastSize.x, leastSize.x * room.height / room.width}
             : Vec2{leastSize.y * room.width / room.height, leastSize.y};
}

Affine Canvas::FieldToPixels(const SceneObject& object) {
  const auto camera = Camera::Main();
  return (camera ? camera->WorldToPixels() : Affine()) * object.Transform() * fromUnits;
}

// Climbs towards the root and gathers local transforms in below until a canvas that is not nested
// takes over. An object without such a canvas counts as standing on the field.
Affine Canvas::SpaceOf(const SceneObject& object) {
  Affine below;
  for (const SceneObject* one = &object; one; one = one->Parent()) {
    if (const auto canvas = one->Find<Canvas>(); canvas && !canvas->IsNested())
      return one->Transform() * (canvas->IsOnField() ? fromUnits : Affine()) * below;
    below = one->LocalTransform() * below;
  }
  return object.Transform() * fromUnits;
}

Affine Canvas::PositionsToPixels() const {
  const SceneObject* outermost = &Owner();
  // Does not stop at the first canvas found, for a nested one has no scale to the screen of its
  // own.
  for (const SceneObject* above = outermost->Parent(); above; above = above->Parent())
    if (above->Find<Canvas>()) outermost = above;
  return outermost->Find<Canvas>()->ToPixels() * outermost->Transform().Inverse();
}

Vec2 Canvas::FromField(Vec2 world) const {
  const auto camera = Camera::Main();
  return PositionsToPixels().Inverse() * (camera ? camera->WorldToScreen(world) : world);
}

Vec2 Canvas::ToField(Vec2 position) const {
  const Vec2 pixels = PositionsToPixels() * position;
  const auto camera = Camera::Main();
  return camera ? camera->ScreenToWorld(pixels) : pixels;
}

Affine Canvas::ToPixels() const {
  if (IsOnField()) return FieldToPixels(Owner());
  const float scale = PixelsPerUnit();
  // Applied from right to left: the object's own transform, the scale, then the move to the room's
  // centre.
  return Affine::Move(Room().Center()) * Affine::Scale({scale, scale}) * Owner().LocalTransform();
}

void Canvas::Draw(Painter& painter) {
  if (IsNested()) return;
  // On the field the renderer has seen to it.
  const float alpha = IsOnField() ? 1 : Owner().Alpha();
  if (alpha <= 0) return;
  painter.PushTint(color);
  painter.PushWhole(alpha);
  Renderer::DrawContent(Owner(), painter, this);
  painter.PopWhole();
  painter.PopTint();
}
