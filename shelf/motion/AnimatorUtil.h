#pragma once

#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Ref.h"

class Animator;

// Plays something on any animator and calls back after as long as the state then takes, in real
// time.
class AnimatorUtil {
 public:
  static void PlayAnimation(const Ref<Animator>& anim, std::string_view state,
                            Callback<void()> onComplete);
  static void PlayTrigger(const Ref<Animator>& anim, std::string_view name,
                          Callback<void()> onComplete);
  // After as long as the state takes that it is in just now, before the trigger.
  static void PlayTriggerImmediatly(const Ref<Animator>& anim, std::string_view name,
                                    Callback<void()> onComplete);
};
