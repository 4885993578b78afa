#include "characters/hero/McBehaviour.h"

#include "engine/core/Log.h"

void McBehaviour::GetAttackTargets(const McSkillInfo&, Ref<IDamageable>,
                                   std::vector<Ref<IDamageable>>&) {
  NotBuiltYet("McBehaviour::GetAttackTargets");
}
void McBehaviour::EnemySpineSorting(bool) { NotBuiltYet("McBehaviour::EnemySpineSorting"); }
void McBehaviour::Cheat(E_BattleCheat) { NotBuiltYet("McBehaviour::Cheat"); }
