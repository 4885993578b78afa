#pragma once

#include "engine/core/Component.h"

class SpriteView;

// Hills, trees and clouds, which pass more slowly than the ground before them. For a sprite that is
// laid side by side, below a background.
class FarScenery : public Component {
 public:
  // Of the ground's way: 0 for the sky, above 1 for what is nearer than the ground.
  float share = 0.5f;
  // What it does by itself, in world units per second.
  float drift = 0;
  FIELDS(share, drift)

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Scroll(float amount);

  Ref<SpriteView> view;
};
