#pragma once

#include "battle/foes/EnemyBehaviour.h"

class WorldBossGaugeBar;

// The world boss. It stands where it is, reaches the hero from there with blows that are all alike,
// and cannot die: what hits it counts on its gauge bar.
class WorldBossBehaviour : public EnemyBehaviour {
 public:
  // Since it came.
  int attackCount = 0;
  double attackDamageNow = 0;
  Ref<WorldBossGaugeBar> gaugeBar;

  void Set(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info) override;
  bool IsDead() const override { return false; }
  float XPos() const override;
  bool CanMove() override { return false; }
  void UnderAttack(const std::shared_ptr<ActionInfo>& hit) override;

 protected:
  std::shared_ptr<ActionInfo> GetAttackActionInfo(const AttackOrderInfo& attack) override;

 private:
  Task<> Count(double damage, float delay);
};
