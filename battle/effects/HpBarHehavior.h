#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

class SpriteView;

// The bar over a unit's head. What a hit takes stays white for a moment before it goes.
class HpBarHehavior : public Component {
 public:
  // A bar is as full as its object is wide.
  Ref<SpriteView> redBar;
  Ref<SpriteView> whiteBar;
  // All that is the bar.
  Ref<SceneObject> bar;
  FIELDS(redBar, whiteBar, bar)

  // What else stands on it, such as the icon of an element, stays.
  void SetVisible(bool isVisible);

  // The health left, from 0 to 1.
  void SetHpBar(double ratio);

  // One bar or both at that length, whatever the health is.
  void UpdateBarImmediately(double ratio);
  void UpdateRedBarImmediately(double ratio);
  void UpdateWhiteBarImmediately(double ratio);
  // The white one goes there by itself, after so many seconds.
  void UpdateWhiteBarGradually(double ratio, float delay);

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDisable() override { isShrinking = false; }

 private:
  void Fill(SpriteView& bar, double ratio) const;

  float defaultScaleX = 1;
  // What the last change that came to its end left.
  float nowScale = 0;
  // Where the white bar goes, and from where.
  float whiteGoal = 0;
  float whiteStart = 0;
  // What it will go to once the wait is over.
  float nextGoal = 0;
  double shrinkTime = 0;
  bool isShrinking = false;
};
