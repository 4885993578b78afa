/*
 * Turns the tree of scene objects into a drawing order and passes it to a Painter. A Frame walks
 * the tree once, hands place, alpha and depth down, and sorts what stands on the field apart from
 * the canvases on the screen. Draw shows the field through each camera and then lays those
 * canvases over it; DrawStage draws the content of one object in the field's way. DrawTree and
 * DrawContent call each other and do without the sorting, straight in tree order.
 */
#include "engine/draw/Renderer.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/field/FieldGroup.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"

namespace {

// Made on the first call, so that the layers can be set while other globals are still being made.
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
  // Kept for the whole run, so a wrong name is logged once and not in each frame.
  static std::set<std::string> told;
  if (told.insert(name).second) Log::Warning("there is no sorting layer \"" + name + "\"");
  return 0;
}

// Something on the field, with the place and the solidity that the objects above give it.
struct FieldItem {
  Drawable* drawable;
  Affine world;
  float alpha;
  // Its layer, its order there, and how near it is. Less is further back.
  std::tuple<int, int, float> order;
  // Of a group, back to front.
  std::vector<FieldItem> members;
};

template <class T>
T* FindActive(const SceneObject& object) {
  for (Component* component : object.Components())
    if (Drawable* drawable = component->AsDrawable(); drawable && drawable->IsActive())
      if (T* found = dynamic_cast<T*>(drawable)) return found;
  return nullptr;
}

// All that there is to see, back to front.
class Frame {
 public:
  Frame() {
    for (SceneObject* root : Scenes::Roots()) Collect(*root, {{}, 1, 0}, field);
    Sort(field);
    std::stable_sort(canvases.begin(), canvases.end(),
                     [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
  }
  // Only what stands on and below an object, from there.
  explicit Frame(SceneObject& top) {
    // The object's own transform, alpha and z are left out, so the content is placed as seen from
    // the object itself.
    if (top.IsActive()) CollectContent(top, {{}, 1, 0}, field);
    Sort(field);
  }

  float PixelsPerUnit() const {
    if (canvases.empty())
      return std::min(Screen::Size().x / Canvas::leastSize.x,
                      Screen::Size().y / Canvas::leastSize.y);
    float finest = 0;
    // Canvases at 1.5 and 2 pixels per unit give 2, which suits the sharpest. Those on the field
    // are not asked.
    for (const Canvas* canvas : canvases) finest = std::max(finest, canvas->PixelsPerUnit());
    return finest;
  }

  std::vector<FieldItem> field;
  std::vector<Canvas*> canvases;

 private:
  // What an object has from those above it.
  struct Stand {
    Affine world;
    float alpha;
    float depth;
  };

  void Collect(SceneObject& object, const Stand& above, std::vector<FieldItem>& items) {
    if (!object.IsActiveSelf()) return;
    // Places and alphas multiply while depths add up: an alpha of 0.5 below another 0.5 gives
    // 0.25.
    const Stand own{above.world * object.LocalTransform(), above.alpha * object.Alpha(),
                    above.depth + object.LocalPosition().z};
    // These draw what stands beside them and below.
    if (auto* canvas = FindActive<Canvas>(object)) {
      if (canvas->IsOnField())
        Add(*canvas, own, items);
      else
        canvases.push_back(canvas);
    } else if (auto* group = FindActive<FieldGroup>(object)) {
      std::vector<FieldItem> members;
      // Members start at alpha 1, as DrawItems lays the group's own alpha on all of them together.
      // The group is a drawable of this object and so becomes a member too. Its list is therefore
      // not empty, which is how DrawItems tells a group from a single thing.
      CollectContent(object, {own.world, 1, own.depth}, members);
      Sort(members);
      Add(*group, own, items).members = std::move(members);
    } else {
      CollectContent(object, own, items);
    }
  }

  // An object's own drawables go in before its children, and the stable sort keeps that among
  // equals, so a child lies over its parent.
  void CollectContent(SceneObject& object, const Stand& own, std::vector<FieldItem>& items) {
    for (Component* component : object.Components())
      if (Drawable* drawable = component->AsDrawable(); drawable && drawable->IsActive())
        Add(*drawable, own, items);
    for (SceneObject* child : object.Children()) Collect(*child, own, items);
  }

  // Depths of 2 and 5 become -2 and -5, so the one at 5 sorts first and lies behind. The reference
  // holds only until the next item is added.
  static FieldItem& Add(Drawable& drawable, const Stand& own, std::vector<FieldItem>& items) {
    // What is nearer to the camera has the lower z.
    return items.emplace_back(FieldItem{&drawable,
                                        own.world,
                                        own.alpha,
                                        {LayerOf(drawable), drawable.sortingOrder, -own.depth},
                                        {}});
  }

  // Among equals the tree's order stands.
  static void Sort(std::vector<FieldItem>& items) {
    std::stable_sort(items.begin(), items.end(),
                     [](const FieldItem& a, const FieldItem& b) { return a.order < b.order; });
  }
};

void ListCanvases(const std::vector<FieldItem>& items, std::vector<Canvas*>& canvases) {
  for (const FieldItem& item : items) {
    if (auto* canvas = dynamic_cast<Canvas*>(item.drawable)) canvases.push_back(canvas);
    ListCanvases(item.members, canvases);
  }
}

void DrawOne(Drawable& drawable, Painter& painter) {
  Guard([&] { drawable.Draw(painter); }, [&] { return TypeName(typeid(drawable)) + "::Draw"; });
}

void DrawItems(const std::vector<FieldItem>& items, Painter& painter) {
  // Drawables measure in canvas units, 100 to a world unit, so something 50 wide covers half a
  // world unit.
  constexpr float unit = 1 / Renderer::unitsPerWorldUnit;
  for (const FieldItem& item : items) {
    painter.PushTint({1, 1, 1, item.alpha});
    if (item.members.empty()) {
      painter.Push(item.world * Affine::Scale({unit, unit}));
      DrawOne(*item.drawable, painter);
      painter.Pop();
    } else {
      // No transform is pushed for a group, as its members already carry their full place in the
      // world.
      painter.PushTint(item.drawable->color);
      painter.PushWhole();
      DrawItems(item.members, painter);
      painter.PopWhole();
      painter.PopTint();
    }
    painter.PopTint();
  }
}

void DrawField(Camera& camera, const std::vector<FieldItem>& items, Painter& painter) {
  const Rect view = camera.ViewportPixels();
  painter.PushClip(view);
  // The view is in pixels, so this must come before the camera's transform is pushed.
  painter.DrawRect(view, camera.background);
  painter.Push(camera.WorldToPixels());
  DrawItems(items, painter);
  painter.Pop();
  painter.PopClip();
}

// How many things there are to draw on an object and below it. Stops looking where there are
// enough.
int CountDrawn(const SceneObject& object, int enough) {
  int count = 0;
  for (Component* component : object.Components())
    if (const Drawable* drawable = component->AsDrawable(); drawable && drawable->IsActive())
      ++count;
  // A child is asked only for what is still lacking, so the result is exact only while it stays
  // below enough.
  for (const SceneObject* child : object.Children())
    if (count < enough && child->IsActiveSelf()) count += CountDrawn(*child, enough - count);
  return count;
}

}  // namespace

std::vector<std::string> Renderer::SetSortingLayers(std::vector<std::string> names) {
  return std::exchange(SortingLayers(), std::move(names));
}

std::vector<Canvas*> Renderer::BackToFront() {
  const Frame frame;
  std::vector<Canvas*> canvases;
  ListCanvases(frame.field, canvases);
  canvases.insert(canvases.end(), frame.canvases.begin(), frame.canvases.end());
  return canvases;
}

void Renderer::Draw(DrawTarget& target) {
  const Frame frame;
  auto cameras = Camera::All();
  std::stable_sort(cameras.begin(), cameras.end(),
                   [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->depth < b->depth; });
  Sprites::SetResolution(frame.PixelsPerUnit());
  // The result is false when pictures were lacking. A second try begins the target anew with the
  // same frame, and its own result is not looked at, so there are never more than two.
  const auto draw = [&] {
    Sprites::BeginFrame();
    target.Begin({0, 0, 0, 1});
    Painter painter(target);
    for (const Ref<Camera>& camera : cameras) DrawField(*camera, frame.field, painter);
    for (Canvas* canvas : frame.canvases) {
      painter.Push(canvas->ToPixels());
      DrawOne(*canvas, painter);
      painter.Pop();
    }
    return Sprites::EndFrame();
  };
  // Once more with the pictures that it lacked.
  if (!draw()) draw();
  target.End();
}

void Renderer::Prepare() {
  Sprites::SetResolution(Frame().PixelsPerUnit());
  Sprites::PaintAhead();
  Text::MakeChanged(Sprites::Resolution());
  Sprites::Finish();
}

void Renderer::DrawTree(SceneObject& object, Painter& painter) {
  if (!object.IsActiveSelf() || object.Alpha() <= 0) return;
  painter.Push(object.LocalTransform());
  if (object.Alpha() >= 1) {
    DrawContent(object, painter);
  } else if (CountDrawn(object, 2) > 1) {
    painter.PushWhole(object.Alpha());
    DrawContent(object, painter);
    painter.PopWhole();
  } else {
    painter.PushTint({1, 1, 1, object.Alpha()});
    DrawContent(object, painter);
    painter.PopTint();
  }
  painter.Pop();
}

void Renderer::DrawStage(SceneObject& top, Painter& painter) {
  // Cancels the scale in DrawItems: drawables keep their size, while a child 2 world units away
  // stands at 200.
  painter.Push(Affine::Scale({unitsPerWorldUnit, unitsPerWorldUnit}));
  DrawItems(Frame(top).field, painter);
  painter.Pop();
}

void Renderer::DrawContent(SceneObject& object, Painter& painter, const Drawable* except) {
  // Leaving out the component that made the call keeps it from drawing itself again without end.
  const auto isDrawn = [&](const Drawable* one) { return one && one != except && one->IsActive(); };
  const auto& components = object.Components();
  for (Component* component : components)
    if (Drawable* drawable = component->AsDrawable(); isDrawn(drawable))
      DrawOne(*drawable, painter);
  for (SceneObject* child : object.Children()) DrawTree(*child, painter);
  // Backwards, so that the component that drew first also finishes last, around the others and the
  // children.
  for (auto component = components.rbegin(); component != components.rend(); ++component)
    if (Drawable* drawable = (*component)->AsDrawable(); isDrawn(drawable))
      drawable->DrawOver(painter);
}
