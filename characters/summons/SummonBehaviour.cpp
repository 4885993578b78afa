#include "characters/summons/SummonBehaviour.h"

#include "engine/core/Log.h"

void SummonBehaviour::Set(Ref<SkillDataSO>, std::shared_ptr<McSkillInfo>) {
  NotBuiltYet("SummonBehaviour::Set");
}
void SummonBehaviour::Release() { NotBuiltYet("SummonBehaviour::Release"); }
