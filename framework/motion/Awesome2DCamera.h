#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/SceneObject.h"

// Trails a target within the bounds of the map. It never goes left of or below where it starts.
class Awesome2DCamera : public Component {
 public:
  Maybe<SceneObject> target;
  // Where it wants to be, in the target's own space: along its depth and its height.
  float distance = -10;
  float height = 0;
  // How fast it closes the gap, per second.
  float damping = 5;
  // The map's upper right corner.
  float mapX = 100;
  float mapY = 100;
  FIELDS(target, distance, height, damping, mapX, mapY)

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  float minX = -10;
  float maxX = 0;
  float minY = -10;
  float maxY = 0;
};
