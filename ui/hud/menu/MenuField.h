#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"

// Moves the field up while a page lies over the lower part of the screen, so that whoever reads the
// page still sees his hero.
class MenuField : public Component {
 public:
  // Of the screen's height.
  float lift = 0.25f;
  float seconds = 0.25f;
  FIELDS(lift, seconds)

  void SetUp(bool isUp);

 private:
  void Show(double height);

  float shown = 0;
  Tween glide;
};
