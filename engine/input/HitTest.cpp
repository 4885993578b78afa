#include "engine/input/HitTest.h"

#include <ranges>

#include "engine/draw/Renderer.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"

HitTest::HitTest() {
  for (Canvas* canvas : Renderer::BackToFront()) {
    SceneObject& object = canvas->Owner();
    if (object.Alpha() > 0 && !object.IsDoomed())
      Add(object, {.toPixels = canvas->ToPixels(), .isOnField = canvas->IsOnField()});
  }
}

PointerListener* HitTest::ListenerIn(Component& component) {
  auto* listener = dynamic_cast<PointerListener*>(&component);
  if (!listener || !component.IsActive()) return nullptr;
  const auto* image = dynamic_cast<const Image*>(&component);
  return image && !image->blocksPointer ? nullptr : listener;
}

void HitTest::Add(SceneObject& object, Above above) {
  bool hasListener = false, blocks = false, masks = false;
  for (Component* component : object.Components()) {
    if (!component->IsActive()) continue;
    const Drawable* drawable = component->AsDrawable();
    const auto* image = dynamic_cast<const Image*>(drawable);
    hasListener = hasListener || ListenerIn(*component);
    blocks = blocks || (image && image->blocksPointer && image->IsVisible());
    masks = masks || dynamic_cast<const Mask*>(drawable);
  }
  if (hasListener) above.listener = &object;
  if (object.GetPlacer() && (hasListener || blocks || masks)) {
    pieces.push_back({.fromPixels = above.toPixels.Inverse(),
                      .area = Box::Of(object).Area(),
                      .mask = above.mask,
                      .isOnField = above.isOnField,
                      .takesPointers = hasListener || blocks,
                      .object = &object,
                      .taker = above.listener ? above.listener : &object});
    if (masks) above.mask = static_cast<int>(pieces.size()) - 1;
  }
  for (SceneObject* child : object.Children()) {
    if (!child->IsActiveSelf() || child->Alpha() <= 0 || child->IsDoomed()) continue;
    const Affine transform = child->LocalTransform();
    // Squeezed flat.
    if (transform.a * transform.d == transform.b * transform.c) continue;
    Above own = above;
    own.toPixels = above.toPixels * transform;
    Add(*child, own);
  }
}

bool HitTest::Covers(const Piece& piece, Vec2 pixels) const {
  return piece.area.Contains(piece.fromPixels * pixels) &&
         (piece.mask < 0 || Covers(pieces[static_cast<size_t>(piece.mask)], pixels));
}

const HitTest::Piece* HitTest::Find(Vec2 pixels, Canvases canvases) const {
  for (const Piece& piece : pieces | std::views::reverse)
    if (piece.takesPointers && !(piece.isOnField && canvases == Canvases::OnScreen) &&
        Covers(piece, pixels))
      return &piece;
  return nullptr;
}

SceneObject* HitTest::At(Vec2 pixels, Canvases canvases) const {
  const Piece* piece = Find(pixels, canvases);
  return piece ? piece->object.Get() : nullptr;
}

SceneObject* HitTest::TakerAt(Vec2 pixels) const {
  const Piece* piece = Find(pixels, Canvases::All);
  return piece ? piece->taker.Get() : nullptr;
}

bool HitTest::IsAsIn(const HitTest& before, Vec2 pixels) const {
  const Piece *now = Find(pixels, Canvases::All), *then = before.Find(pixels, Canvases::All);
  if (!now || !then) return now == then;
  return then->taker && then->taker == now->taker;
}
