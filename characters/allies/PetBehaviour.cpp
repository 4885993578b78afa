#include "characters/allies/PetBehaviour.h"

#include "engine/core/Log.h"

void PetBehaviour::Set(std::shared_ptr<SpiritStoneAttackFactory>,
                       std::vector<Ref<SpiritStoneDataSO>>, int) {
  NotBuiltYet("PetBehaviour::Set");
}
void PetBehaviour::SetDefaultPosition(Vec3) { NotBuiltYet("PetBehaviour::SetDefaultPosition"); }
void PetBehaviour::SetPosition(Vec3) { NotBuiltYet("PetBehaviour::SetPosition"); }
void PetBehaviour::SetMovingPositionUp(bool) { NotBuiltYet("PetBehaviour::SetMovingPositionUp"); }
void PetBehaviour::SetAni() { NotBuiltYet("PetBehaviour::SetAni"); }
void PetBehaviour::SetCharacterAni(bool) { NotBuiltYet("PetBehaviour::SetCharacterAni"); }
void PetBehaviour::ResetResumeAction() { NotBuiltYet("PetBehaviour::ResetResumeAction"); }
