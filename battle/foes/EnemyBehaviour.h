#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/hits/HealthInfo.h"
#include "battle/hits/IAttackable.h"
#include "battle/hits/IDamageable.h"
#include "battle/pools/PoolableItem.h"
#include "battle/stages/EnemyInfo.h"
#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrganizer.h"
#include "characters/units/UnitInterfaces.h"

class Animator;
class BurnInfo;
class CharacterStateMachine;
class GravityInfo;
class HpBarHehavior;
class KnockBackInfo;
class SlowInfo;
class SpriteView;
class StunInfo;

// A foe. The spawner takes it from its pool, places it and sets it up; it walks up to the hero,
// strikes him again and again, takes what comes, dies, and goes back.
class EnemyBehaviour : public PoolableItem,
                       public ILocalMovable,
                       public IDamageable,
                       public IAttackable,
                       public ISpineSkeleton,
                       public IEffectContainer {
 public:
  EnemyBehaviour();
  ~EnemyBehaviour() override;

  // Takes "Damage", "Death" and "DeathCri".
  Ref<Animator> ani;
  // Shown while it is thrown back.
  Ref<SceneObject> goKnockBack;
  Ref<SceneObject> shadow;
  // Its element.
  Ref<SpriteView> attribute;
  FIELDS_OF(PoolableItem, ani, goKnockBack, shadow, attribute)

  EnemyInfo enemyInfo;
  bool isBoss = false;
  AttackInfo attackInfo;
  // The battle's, for the moment in which its death shows.
  Callback<void(EnemyBehaviour&)> onDead;

  // --- Its life ---

  virtual void Set(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info);
  virtual bool IsDead() const { return healthInfo->IsDead(); }
  bool IsDelayedDead() const { return healthInfo->IsDelayedDead(); }
  void Die(float delayDuration) override;
  void Release() override;

  // --- Where it is, and what it does ---

  // Out of everybody's reach while it is thrown back.
  float XPos() const override;
  float GetAttackDistance() const;
  bool CanAttack();
  void Attack() override;
  virtual bool CanMove();
  void Move() override;

  // --- What befalls it ---

  void UnderAttack(const std::shared_ptr<ActionInfo>& hit) override;
  void TakeDamage(const std::shared_ptr<ActionInfo>& hit) override;
  // Of the effects of one attacker, of whatever kind, only the first counts while it lasts.
  void StunOn(const StunInfo& stun);
  void SlowOn(const SlowInfo& slow);
  void GravityOn(const GravityInfo& gravity);
  void BurnOn(const BurnInfo& burn);
  // Always counts, but for bosses.
  void KnockBack(const KnockBackInfo& knock);

  // --- What others ask ---

  // Its row's name.
  const std::string& AttackerId() const override { return enemyInfo.enemyName; }
  ::CharacterType CharacterType() const override { return ::CharacterType::Enemy; }
  bool IsBoss() const override { return isBoss; }
  bool CanKnockBack() const override { return !isBoss; }
  const std::string& GUID() const override { return guid; }
  void SetGUID(std::string value) override { guid = std::move(value); }
  class HealthInfo& HealthInfo() const override {
    return *healthInfo;
  }
  const std::shared_ptr<class MoveInfo>& MoveInfo() const override { return moveInfo; }
  Ref<class SpineController> SpineController() const override { return spineController; }
  Ref<class CharacterSpineSO> CharacterSpineSO() const override;
  SceneObject& transform() const override { return Owner(); }
  SceneObject& EffectBaseParent() const override { return Owner(); }
  std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() override {
    return objectToDestroyWhenDisable;
  }

 protected:
  std::string guid;
  std::unique_ptr<class HealthInfo> healthInfo;
  std::shared_ptr<class MoveInfo> moveInfo;
  std::optional<AttackOrganizer> attackOrganizer;
  std::unique_ptr<CharacterStateMachine> stateMachine;
  Ref<class SpineController> spineController;
  std::vector<Ref<SceneObject>> objectToDestroyWhenDisable;
};
