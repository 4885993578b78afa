#pragma once

#include "engine/core/Component.h"
#include "game/fronts/BattleBuffEvent.h"

class AnimPlayer;
class Image;

// Fills with what falls. Its back jumps to where it is going, its front follows; then it says so.
class BattleBuff_Gauge : public Component {
 public:
  Ref<AnimPlayer> animPlayer;
  Ref<Image> gaugeBase;
  Ref<Image> gauge;
  // Gives way to the label when there is nothing more to gather for.
  Ref<SceneObject> icon;
  Ref<SceneObject> maxLabel;
  FIELDS(animPlayer, gaugeBase, gauge, icon, maxLabel)

  // As a stage begins.
  BattleBuff_Gauge& Set();
  BattleBuff_Gauge& SetEvent(BattleBuffCallback value);
  // At once.
  BattleBuff_Gauge& SetGauge(float rate);
  // In a moment. A full one stays full until it is set anew.
  BattleBuff_Gauge& AddGauge(float rate);
  BattleBuff_Gauge& SetMax(bool isMax);

 private:
  void Complete();

  // Where its front is going.
  float gaugeValue = 0;
  bool isPlay = false;
  BattleBuffCallback onEvent;
};
