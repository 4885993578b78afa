#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

// Fits what the camera beside it sees to a size in pixels, whenever the screen's resolution
// changes.
class ScaleCamera : public Component {
 public:
  // The width in landscape, else the height.
  int targetSize = 960;
  float pixelsToUnits = 100;
  bool landscape = false;
  FIELDS(targetSize, pixelsToUnits, landscape)

  // In pixels, as last worked out in landscape.
  int NewHeight() const { return newHeight; }

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  int newHeight = 0;
  // The resolution for which the size was last set.
  Vec2 newRes;
};
