#pragma once

#include "engine/core/Component.h"

class Animator;
class Image;

// The gauge of a stage whose battle is an IBossBattle: in a look for the way and one for the boss.
class UI_StageGauge : public Component {
 public:
  // Has the triggers "show" and "fin".
  Ref<Animator> animator;
  Ref<Image> gauge;
  Ref<Image> gaugeBase;
  Ref<Image> gaugeIcon;
  // Only against the boss.
  Ref<SceneObject> clock;
  FIELDS(animator, gauge, gaugeBase, gaugeIcon, clock)

  void SetRate(float rate);
  void SetBossMode(bool isOn);
  void SetTrigger(bool isOn);
};
