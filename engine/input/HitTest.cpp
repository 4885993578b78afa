#include "engine/input/HitTest.h"

#include <ranges>

#include "engine/draw/Renderer.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"

namespace {

bool TakesPointers(const SceneObject& object) {
  for (Component* component : object.Components()) {
    if (!component->IsActive()) continue;
    if (dynamic_cast<PointerListener*>(component)) return true;
    const auto* image = dynamic_cast<Image*>(component);
    if (image && image->blocksPointer && image->IsVisible()) return true;
  }
  return false;
}

// The point is in the object's own space.
SceneObject* FindIn(SceneObject& object, Vec2 point);

SceneObject* FindFrom(SceneObject& object, Vec2 point) {
  if (!object.IsActiveSelf() || object.Alpha() <= 0 || object.IsDoomed()) return nullptr;
  const Affine transform = object.LocalTransform();
  if (transform.a * transform.d == transform.b * transform.c) return nullptr;
  return FindIn(object, transform.Inverse() * point);
}

SceneObject* FindIn(SceneObject& object, Vec2 point) {
  const auto* placer = object.GetPlacer();
  const bool isInside = placer && Box::Of(object).Area().Contains(point);
  if (!isInside)
    if (const auto mask = object.Find<Mask>(); mask && mask->IsActive()) return nullptr;
  for (SceneObject* child : object.Children() | std::views::reverse)
    if (SceneObject* found = FindFrom(*child, point)) return found;
  return isInside && TakesPointers(object) ? &object : nullptr;
}

}  // namespace

SceneObject* HitTest::At(Vec2 pixels, Canvases canvases) {
  const std::vector<Canvas*> drawn = Renderer::BackToFront();
  for (Canvas* canvas : drawn | std::views::reverse) {
    if (canvas->IsOnField() && canvases == Canvases::OnScreen) continue;
    SceneObject& object = canvas->Owner();
    if (object.Alpha() <= 0 || object.IsDoomed()) continue;
    if (SceneObject* found = FindIn(object, canvas->ToPixels().Inverse() * pixels)) return found;
  }
  return nullptr;
}
