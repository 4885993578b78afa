#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"

COMPONENT(Canvas)

void Canvas::OnAttach() { Box::Of(Owner()); }

std::vector<Canvas*> Canvas::FrontToBack() {
  std::vector<Canvas*> sorted;
  for (const Ref<Canvas>& canvas : Scenes::FindAllActive<Canvas>())
    if (!canvas->IsNested()) sorted.push_back(canvas.Get());
  // Among equals, later in the tree is nearer.
  std::reverse(sorted.begin(), sorted.end());
  std::stable_sort(sorted.begin(), sorted.end(), [](const Canvas* a, const Canvas* b) {
    if (a->IsOnField() != b->IsOnField()) return b->IsOnField();
    if (!a->IsOnField()) return a->order > b->order;
    const auto place = [](const Canvas& canvas) {
      return Renderer::OrderOf(canvas, canvas.Owner().Position().z);
    };
    return place(*a) > place(*b);
  });
  return sorted;
}

bool Canvas::IsNested() const {
  const SceneObject* parent = Owner().Parent();
  return parent && parent->FindAbove<Canvas>();
}

Rect Canvas::Room() const {
  return safeArea ? Screen::SafeArea() : Rect{0, 0, Screen::Size().x, Screen::Size().y};
}

float Canvas::PixelsPerUnit() const {
  const Rect room = Room();
  return std::max(1e-3f, std::min(room.width / leastSize.x, room.height / leastSize.y));
}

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
  constexpr float unit = 1 / Renderer::unitsPerWorldUnit;
  const auto camera = Camera::Main();
  return (camera ? camera->WorldToPixels() : Affine()) * object.Transform() *
         Affine::Scale({unit, unit});
}

Affine Canvas::ToPixels() const {
  if (IsOnField()) return FieldToPixels(Owner());
  const float scale = PixelsPerUnit();
  return Affine::Move(Room().Center()) * Affine::Scale({scale, scale}) * Owner().LocalTransform();
}

void Canvas::Draw(Painter& painter) {
  if (IsNested()) return;
  // On the field the renderer has seen to it.
  const float alpha = IsOnField() ? 1 : Owner().Alpha();
  if (alpha <= 0) return;
  painter.PushTint({color.r, color.g, color.b, color.a * alpha});
  Renderer::DrawContent(Owner(), painter, this);
  painter.PopTint();
}
