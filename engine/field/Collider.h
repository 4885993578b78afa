#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"

// A shape on the field that can be found at a point: a circle when it has a radius, a polygon when
// it has points, else a rectangle. In world units, in the object's own space.
class Collider : public Component {
 public:
  std::string layer;
  float radius = 0;
  std::vector<Vec2> points;
  Vec2 center;
  Vec2 size{1, 1};
  FIELDS(layer, radius, points, center, size)

  bool Covers(Vec2 worldPoint) const;

  // Active ones on that layer under a point of the world, in the order of the scene's tree.
  static std::vector<Ref<Collider>> AllAt(Vec2 worldPoint, std::string_view layer);
  static Ref<Collider> At(Vec2 worldPoint, std::string_view layer);
};
