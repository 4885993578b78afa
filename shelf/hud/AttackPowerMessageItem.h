#pragma once

#include <cstdint>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class Animator;
class Text;

// Tells how a battle power has changed: green when it rose, red when it fell.
class AttackPowerMessageItem : public Component {
 public:
  Ref<Text> power;
  Ref<Text> changeValue;
  // Has the states AttackPowerShow and AttackPowerDowngrade.
  Ref<Animator> anim;
  FIELDS(power, changeValue, anim)

  // Called when it has been shown.
  Callback<void()> onComplete;

  AttackPowerMessageItem& Set();
  AttackPowerMessageItem& UpdatePower(int64_t value, int64_t change);
};
