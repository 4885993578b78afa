#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

// Lets an animation call, by its number, what stands on its object:
//
//   <AnimationEventTrigger onEvent="ShowRays, OnStamp"/>
//   <call time="0.3" method="OnAnimationEvent" number="1"/>
class AnimationEventTrigger : public Component {
 public:
  // Methods of components on its object or above. An empty one is nobody's.
  std::vector<std::string> onEvent;
  FIELDS(onEvent)
  METHODS(OnAnimationEvent)

  void OnAnimationEvent(int num);
};
