#include "characters/summons/SummonChildBehaviour.h"

#include "characters/animation/SpineController.h"
#include "engine/content/ContentType.h"

COMPONENT(SummonChildBehaviour)

void SummonChildBehaviour::Attack() {
  spineController->SetActionOrder("Attack", false, -1, -1, "", nullptr);
}
