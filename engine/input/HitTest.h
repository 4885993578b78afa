#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"

class PointerListener;

// What fingers touch, anywhere on the screen, as it lies when this is made.
class HitTest {
 public:
  enum class Canvases { All, OnScreen };

  HitTest();

  // Null where pointers do not reach it. What lets taps through is no more than a look, even if it
  // is a button's.
  static PointerListener* ListenerIn(Component& component);

  // The topmost object at that pixel that takes pointers: one with a listener, or an image that
  // blocks them. Screen canvases lie over those on the field.
  SceneObject* At(Vec2 pixels, Canvases canvases = Canvases::All) const;
  // What hears of taps there: the same or the nearest listener above it.
  SceneObject* TakerAt(Vec2 pixels) const;
  // Whether the tap at that pixel goes where it would have gone then.
  bool IsAsIn(const HitTest& before, Vec2 pixels) const;

 private:
  struct Piece {
    Affine fromPixels;
    Rect area;
    // The nearest mask above; -1 without one.
    int mask;
    bool isOnField;
    // Not where it is nothing but a mask.
    bool takesPointers;
    Ref<SceneObject> object;
    Ref<SceneObject> taker;
  };
  // What an object has from those above it.
  struct Above {
    Affine toPixels;
    bool isOnField;
    int mask = -1;
    SceneObject* listener = nullptr;
  };

  void Add(SceneObject& object, Above above);
  bool Covers(const Piece& piece, Vec2 pixels) const;
  const Piece* Find(Vec2 pixels, Canvases canvases) const;

  // In the order in which they are drawn.
  std::vector<Piece> pieces;
};
