#pragma once

#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"

// Finds what a pointer touches.
class HitTest {
 public:
  enum class Canvases { All, OnScreen };

  // The topmost object at that pixel that takes pointers: one with a listener, or an image that
  // blocks them. Screen canvases lie over those on the field.
  static SceneObject* At(Vec2 pixels, Canvases canvases = Canvases::All);
};
