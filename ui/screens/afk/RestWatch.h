#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

// Lets the hub rest once nobody has touched it for a while, unless the player has switched that
// off.
class RestWatch : public Component {
 public:
  int secondsUntilRest = 300;
  FIELDS(secondsUntilRest)

 protected:
  void OnCreate() override;
  void OnFocus(bool) override { untouched = 0; }

 private:
  void Look();
  void OnSecond();

  int untouched = 0;  // seconds
  Vec2 lastPlace{};
};
