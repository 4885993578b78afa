#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/motion/Tween.h"

class Animator;
class Image;
class Text;

// What an IBossBattle shows: none of today's battles is one.

// The gauge of the stage, in a look for the way and one for the boss.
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

// Calls the boss. Anywhere else it does nothing.
class UI_BossIcon : public Component {
 protected:
  void OnCreate() override;
};

// Words that go after a while, on the text beside it.
class UI_BossText : public Component {
 public:
  void SetText(const std::string& text, Color color, float seconds);

 protected:
  void OnCreate() override;

 private:
  Ref<Text> textBoss;
  Tween clearing;
};
