#pragma once

#include <vector>

#include "engine/core/Component.h"

class IDamageable;
class McSkillInfo;
enum class E_BattleCheat : int;

// The hero.
class McBehaviour : public Component {
 public:
  // The one in battle now.
  static inline Ref<McBehaviour> mc;
  // The same, as those see him who strike at him.
  static inline Ref<IDamageable> mcForTarget;

  // Whom a skill strikes, in place of what the list held.
  void GetAttackTargets(const McSkillInfo& skillInfo, Ref<IDamageable> mainTarget,
                        std::vector<Ref<IDamageable>>& targets);
  // Lifts all foes out of the darkness of a transformation, or puts them back.
  void EnemySpineSorting(bool isFrontOfBlackScreen);
  // Ends cool times.
  void Cheat(E_BattleCheat cheat);
};
