#include "characters/summons/SummonSharkBehaviour.h"

#include "battle/foes/EnemySpawner.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/root/GameManager.h"

COMPONENT(SummonSharkBehaviour)

void SummonSharkBehaviour::GetAttackTargets(Ref<IDamageable>,
                                            std::vector<Ref<IDamageable>>& found) {
  found.clear();
  Tandrel::GameManager::Instance().EnemySpawner()->GetEnemiesInPositionRange(
      Owner().Position().x, SkillInfo()->attackRadius(), false, found);
}
