#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"

COMPONENT(Canvas)

void Canvas::OnAttach() {
  Box::Of(Owner());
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
  return Room().Size() * (1 / PixelsPerUnit());
}

Affine Canvas::ToPixels() const {
  if (IsOnField()) {
    constexpr float unit = 1 / Renderer::unitsPerWorldUnit;
    const auto camera = Camera::Main();
    return (camera ? camera->WorldToPixels() : Affine()) * Owner().Transform() *
           Affine::Scale({unit, unit});
  }
  const float scale = PixelsPerUnit();
  return Affine::Move(Room().Center()) * Affine::Scale({scale, scale}) * Owner().LocalTransform();
}

void Canvas::Draw(Painter& painter) {
  if (IsNested()) return;
  // On the field the renderer has seen to it.
  const float alpha = IsOnField() ? 1 : Owner().Alpha();
  if (alpha <= 0) return;
  painter.PushTint({color.r, color.g, color.b, color.a * alpha});
  const auto& components = Owner().Components();
  const auto each = [&](Component* component, auto&& show) {
    Drawable* drawable = component->AsDrawable();
    if (drawable && drawable != this && drawable->IsActive()) show(*drawable);
  };
  for (Component* component : components)
    each(component, [&](Drawable& drawable) { drawable.Draw(painter); });
  for (SceneObject* child : Owner().Children()) Renderer::DrawTree(*child, painter);
  for (auto component = components.rbegin(); component != components.rend(); ++component)
    each(*component, [&](Drawable& drawable) { drawable.DrawOver(painter); });
  painter.PopTint();
}
