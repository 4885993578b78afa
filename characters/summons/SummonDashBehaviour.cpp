#include "characters/summons/SummonDashBehaviour.h"

#include <algorithm>

#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/IDamageable.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"

COMPONENT(SummonDashBehaviour)

namespace {

// From its middle to its horn.
constexpr float reach = 1.5f;

}  // namespace

void SummonDashBehaviour::Skill() {
  SummonBehaviour::Skill();
  Dash(ctsForAttack).Forget();
}

Task<> SummonDashBehaviour::Dash(CancelSource cancel) {
  std::vector<Ref<IDamageable>> rammed;
  while (true) {
    co_await NextFrame(cancel);
    Vec3 position = Owner().Position();
    position.x += speed * static_cast<float>(Time::Delta());
    Owner().SetPosition(position);
    const float horn = position.x + reach;
    // Beyond that it only runs on.
    if (horn >= SkillInfo()->attackRange()) continue;
    targets.clear();
    Tandrel::GameManager::Instance().EnemySpawner()->GetEnemiesInRange(horn, false, targets);
    for (const auto& target : std::vector(targets)) {
      if (std::ranges::find(rammed, target) != rammed.end()) continue;
      rammed.push_back(target);
      AttackTarget(target);
    }
  }
}

void SummonDashBehaviour::AttackTarget(const Ref<IDamageable>& nowTarget) {
  Shake();
  Deal(MakeHit(nowTarget, 0, 1));
  AttackSignal(spineController, std::exchange(isFirst, false) ? 0 : 1, 0);
}
