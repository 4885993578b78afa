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
#include "engine/core/Math.h"

class Animator;
class CharacterStateMachine;
class DropActionInfo;
class HitFlash;
class HpBarHehavior;
class IBattle;
class KnockBackInfo;
class SpriteView;
class StatusEffects;
struct EffectProjectileInfo;
struct ModeEnterEffect;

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
  Maybe<SceneObject> goKnockBack;
  Ref<SceneObject> shadow;
  // The icon of its element.
  Maybe<SpriteView> attribute;
  FIELDS_OF(PoolableItem, ani, goKnockBack, shadow, attribute)

  EnemyInfo enemyInfo;
  bool isBoss = false;
  AttackInfo attackInfo;
  // The battle's, for the moment in which its death shows.
  Callback<void(EnemyBehaviour&)> onDead;

  // From now on somebody else shows its health, from 0 to 1, and no longer the bar over its head.
  void ShowHealthElsewhere(Callback<void(float)> show);

  // --- Its life ---

  virtual void Set(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info);
  // The same for one that comes alone: it stops at its range exactly, where others scatter.
  void SetBoss(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info);
  // Takes it off the field, unless it is dying there: the battle still hears of that.
  void ReleaseForLiving();
  virtual bool IsDead() const { return healthInfo->IsDead(); }
  // Dead, but nobody can see it yet.
  bool IsDelayedDead() const { return healthInfo->IsDelayedDead(); }
  void Die(float delayDuration) override;

  // --- Where it is, and what it does ---

  // Out of everybody's reach while it is thrown back.
  float XPos() const override;
  float GetAttackDistance() const;
  // In a crowd it is seen so much farther from the hero than it fights, or on its way there: all
  // strike from one place, but each can be told from the others. It walks there between its blows.
  void StandBack(float way, bool isInCrowd);
  float StandsBack() const { return standsBack; }
  virtual bool CanMove();
  void Move() override;
  bool CanAttack();
  void Attack() override;
  double resumeActionTime() const;

  // Its attack ends, whether or not its arrow has left the bow.
  void StopAttack() { ctsForAttack.Cancel(); }
  // Until these moments of game time it neither attacks nor walks.
  void Hold(double untilAttack, double untilMove);
  // Breaks off whatever it does, and stands for so long.
  void Stagger(double seconds);

  // --- What befalls it ---

  void UnderAttack(const std::shared_ptr<ActionInfo>& hit) override;
  void TakeDamage(const std::shared_ptr<ActionInfo>& hit) override;
  // Bosses do not budge.
  void KnockBack(const KnockBackInfo& knock);

  // --- What others ask ---

  // A coin or a ruby for DropSpawner that pops out of it and flies to the purse, as its battle has
  // them do.
  std::shared_ptr<DropActionInfo> GetDropActionInfo(float dropDelay, bool isGold) const;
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
  void OnCreate() override;
  void OnUpdate() override;
  void OnDisable() override;

  void SetInfo(const EnemyInfo& info);
  virtual void PreSet(const Ref<class CharacterSpineSO>& cs);
  virtual std::shared_ptr<ActionInfo> GetAttackActionInfo(const AttackOrderInfo& attack);
  // Developers may switch off the hits of some.
  static bool IsIgnoreCheat(const ActionInfo& hit);
  // The number, and what the hit leaves where it struck.
  void ShowHit(const ActionInfo& hit, double amount);

  static IBattle& Battle();

  Ref<HpBarHehavior> hpBar;
  Callback<void(float)> showHealth;

  std::unique_ptr<class HealthInfo> healthInfo;
  std::shared_ptr<class MoveInfo> moveInfo;
  std::unique_ptr<CharacterStateMachine> stateMachine;
  std::optional<AttackOrganizer> attackOrganizer;

 private:
  void SetLook(const class CharacterSpineSO& cs);
  Task<> ShowEnterEffect(const ModeEnterEffect& effect);
  // Below the boards above the fight, however tall the boss is.
  void KeepBarInSight();

  Task<> Shoot(const EffectProjectileInfo& projectile, std::shared_ptr<ActionInfo> hit,
               float hitTime, CancelSource cancel);
  Task<> ShakeCamera(float hitTime, CancelSource cancel);

  double DamageOf(ActionInfo& hit) const;
  Task<> OnHealthPowerChanged(std::shared_ptr<ActionInfo> hit, double value, double changeAmount,
                              float delayDuration);
  Task<> SpawnMiss(float delayDuration);
  Vec3 NumberPosition() const;
  // Above its feet.
  Vec3 Chest() const;
  // The middle of its body, wherever that flies or lies.
  Vec3 BodyAsSeen() const;
  Task<> DieLater(float delayDuration);

  std::string guid;
  Ref<HitFlash> flash;
  Ref<class SpineController> spineController;
  Ref<StatusEffects> statusEffects;
  std::vector<Ref<SceneObject>> objectToDestroyWhenDisable;

  // Puts right where it stands, for its figure and its height on the field; and lets a crowd stop
  // in a ragged line.
  float xPosInterpolation = 0;
  float standsBack = 0;
  bool isStepping = false;
  float xPosForRandom = 0;
  CancelSource ctsForAttack;
  // The blow that kills it throws it far.
  bool isCriticalDead = false;
  // Its death is seen.
  bool nowDeadOn = false;
};
