#include "characters/forms/McTransitionBehaviour.h"

#include "engine/core/Log.h"

void McTransitionBehaviour::Set(Ref<SkillDataSO>, std::shared_ptr<McSkillInfo>, Callback<void()>) {
  NotBuiltYet("McTransitionBehaviour::Set");
}
void McTransitionBehaviour::Destroy() { NotBuiltYet("McTransitionBehaviour::Destroy"); }
