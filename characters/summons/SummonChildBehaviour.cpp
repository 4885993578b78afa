#include "characters/summons/SummonChildBehaviour.h"

#include "characters/animation/SpineController.h"
#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "engine/motion/Skeleton.h"

COMPONENT(SummonChildBehaviour)

namespace {

constexpr double dressing = 0.1;

}  // namespace

void SummonChildBehaviour::Set(const Ref<CharacterSpineSO>& so) {
  spineController->SetAsset(so);
  AttackLater().Forget();
}

Task<> SummonChildBehaviour::AttackLater() {
  co_await Delay(dressing);
  if (!spineController) co_return;
  const ActionOrder* attack = spineController->GetCharacterSpineSO()->FindAction("Attack");
  spineController->GetSkeleton()->SetAnimation(0, attack->spineAnimationName, true);
}

void SummonChildBehaviour::Attack() {
  spineController->SetActionOrder("Attack", false, -1, -1, "", nullptr);
}
