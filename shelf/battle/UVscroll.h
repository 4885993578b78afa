#pragma once

#include "engine/core/Component.h"

class SpriteView;

// Lets a sprite that is laid side by side run on by itself: water, mist.
class UVscroll : public Component {
 public:
  // In sprites per second of game time.
  float scrollSpeedX = 0.5f;
  float scrollSpeedY = 0.5f;
  FIELDS(scrollSpeedX, scrollSpeedY)

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  Ref<SpriteView> rend;
};
