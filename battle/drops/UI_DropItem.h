#pragma once

#include <memory>

#include "battle/effects/EffectBase.h"
#include "engine/core/Math.h"

class Animator;
class DropActionInfo;
class DropGoal;
class Image;

// An icon on its way to where the player sees what he has gained, which pulses when it is there.
class UI_DropItem : public EffectBase {
 public:
  Ref<Image> img;
  Ref<Animator> ani;
  FIELDS_OF(EffectBase, img, ani)

  // From where it is, in so many seconds of real time: a slowed battle does not slow it.
  void Set(const std::shared_ptr<DropActionInfo>& dropActionInfo, Vec2 goalPosition,
           float duration);

 protected:
  void OnDisable() override;

 private:
  // One of the two, or neither.
  Ref<DropGoal> counter;
  Ref<Animator> board;
};
