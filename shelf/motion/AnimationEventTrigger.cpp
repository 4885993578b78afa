#include "shelf/motion/AnimationEventTrigger.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"

COMPONENT(AnimationEventTrigger)

void AnimationEventTrigger::OnAnimationEvent(int num) {
  if (num < 0 || num >= static_cast<int>(onEvent.size()) || onEvent[num].empty()) return;
  if (const NamedMethod method = ContentType::FindMethod(Owner(), onEvent[num]))
    method(0);
  else
    Log::Error("nobody from \"" + Owner().Name() + "\" up has a method " + onEvent[num]);
}
