#include "engine/draw/Renderer.h"

#include <algorithm>
#include <set>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/field/Camera.h"
#include "engine/ui/Canvas.h"

namespace {

std::vector<std::string>& SortingLayers() {
  static std::vector<std::string> names;
  return names;
}

int LayerOf(const Drawable& drawable) {
  const std::string& name = drawable.sortingLayer;
  if (name.empty()) return 0;
  const auto& names = SortingLayers();
  const auto found = std::find(names.begin(), names.end(), name);
  if (found != names.end()) return static_cast<int>(found - names.begin());
  static std::set<std::string> told;
  if (told.insert(name).second) Log::Warning("there is no sorting layer \"" + name + "\"");
  return 0;
}

// Something on the field, with the place and the solidity that the objects above give it.
struct FieldItem {
  Drawable* drawable;
  Affine world;
  float alpha;
  Renderer::FieldOrder order;
};

struct Frame {
  std::vector<FieldItem> items;
  std::vector<Canvas*> canvases;
};

void Collect(SceneObject& object, const Affine& above, float alpha, float depth, Frame& frame) {
  if (!object.IsActiveSelf()) return;
  const Affine world = above * object.LocalTransform();
  depth += object.LocalPosition().z;
  alpha *= object.Alpha();
  const auto others = static_cast<ptrdiff_t>(frame.items.size());
  for (Component* component : object.Components()) {
    Drawable* drawable = component->AsDrawable();
    if (!drawable || !drawable->IsActive()) continue;
    if (auto* canvas = dynamic_cast<Canvas*>(drawable)) {
      // It draws what stands on it and beside it. On the field it is one piece of that.
      frame.items.erase(frame.items.begin() + others, frame.items.end());
      if (canvas->IsOnField())
        frame.items.push_back({canvas, world, alpha, Renderer::OrderOf(*canvas, depth)});
      else
        frame.canvases.push_back(canvas);
      return;
    }
    frame.items.push_back({drawable, world, alpha, Renderer::OrderOf(*drawable, depth)});
  }
  for (SceneObject* child : object.Children()) Collect(*child, world, alpha, depth, frame);
}

void DrawOne(Drawable& drawable, Painter& painter) {
  Guard([&] { drawable.Draw(painter); }, [&] { return TypeName(typeid(drawable)) + "::Draw"; });
}

void DrawField(Camera& camera, const std::vector<FieldItem>& items, Painter& painter) {
  const Rect view = camera.ViewportPixels();
  painter.PushClip(view);
  painter.DrawRect(view, camera.background);
  painter.Push(camera.WorldToPixels());
  constexpr float unit = 1 / Renderer::unitsPerWorldUnit;
  for (const FieldItem& item : items) {
    painter.Push(item.world * Affine::Scale({unit, unit}));
    painter.PushTint({1, 1, 1, item.alpha});
    DrawOne(*item.drawable, painter);
    painter.PopTint();
    painter.Pop();
  }
  painter.Pop();
  painter.PopClip();
}

}  // namespace

void Renderer::SetSortingLayers(std::vector<std::string> names) {
  SortingLayers() = std::move(names);
}

Renderer::FieldOrder Renderer::OrderOf(const Drawable& drawable, float depth) {
  return {LayerOf(drawable), drawable.sortingOrder, -depth};
}

void Renderer::Draw(DrawTarget& target) {
  Frame frame;
  for (SceneObject* root : Scenes::Roots()) Collect(*root, {}, 1, 0, frame);
  // Stable: among equals the tree's order stands. What is nearer to the camera has the lower z.
  std::stable_sort(frame.items.begin(), frame.items.end(),
                   [](const FieldItem& a, const FieldItem& b) { return a.order < b.order; });
  std::stable_sort(frame.canvases.begin(), frame.canvases.end(),
                   [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
  auto cameras = Scenes::FindAllActive<Camera>();
  std::stable_sort(cameras.begin(), cameras.end(),
                   [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->depth < b->depth; });

  float resolution = 0;
  for (const Canvas* canvas : frame.canvases)
    resolution = std::max(resolution, canvas->PixelsPerUnit());
  if (resolution > 0) Sprites::SetResolution(resolution);

  target.Begin({0, 0, 0, 1});
  Painter painter(target);
  for (const Ref<Camera>& camera : cameras) DrawField(*camera, frame.items, painter);
  for (Canvas* canvas : frame.canvases) {
    painter.Push(canvas->ToPixels());
    DrawOne(*canvas, painter);
    painter.Pop();
  }
  target.End();
}

void Renderer::DrawTree(SceneObject& object, Painter& painter) {
  if (!object.IsActiveSelf() || object.Alpha() <= 0) return;
  painter.Push(object.LocalTransform());
  const bool isFaint = object.Alpha() < 1;
  if (isFaint) painter.PushTint({1, 1, 1, object.Alpha()});
  DrawContent(object, painter);
  if (isFaint) painter.PopTint();
  painter.Pop();
}

void Renderer::DrawContent(SceneObject& object, Painter& painter, const Drawable* except) {
  const auto isDrawn = [&](const Drawable* one) { return one && one != except && one->IsActive(); };
  const auto& components = object.Components();
  for (Component* component : components)
    if (Drawable* drawable = component->AsDrawable(); isDrawn(drawable))
      DrawOne(*drawable, painter);
  for (SceneObject* child : object.Children()) DrawTree(*child, painter);
  for (auto component = components.rbegin(); component != components.rend(); ++component)
    if (Drawable* drawable = (*component)->AsDrawable(); isDrawn(drawable))
      drawable->DrawOver(painter);
}
