#include "characters/forms/KangarooMode.h"

#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrderInfo.h"
#include "characters/hero/McBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Wait.h"

namespace {

// As the figure throws them.
constexpr int punches = 4;
constexpr double punchInterval = 0.225;

}  // namespace

void KangarooMode::LazyAttack() {
  const AttackOrderInfo* attack = SetCharacterAnimation(DamegeEffectType::Normal, false);
  if (!attack) return;
  attackInfo->lastUseTime = Time::Game();
  resumeActionTime = moveInfo->resumeMoveTime = Time::Game() + attack->mcAttackTotalTime();
  ChangeState(CharacterStateType::Attack, resumeActionTime + stateRest, true);
  Box(attack->hitTime, ctsForDisable).Forget();
}

Task<> KangarooMode::Box(float hitTime, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  Shake();
  const double first = Time::Game();
  for (int punch = 0; punch < punches; ++punch) {
    if (punch > 0) co_await Delay(first + punch * punchInterval - Time::Game(), cancel);
    StrikeAll(mcBehaviour.XPos() + attackInfo->attackRange);
  }
}
