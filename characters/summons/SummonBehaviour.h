#pragma once

#include "characters/units/SkillActorBehaviour.h"
#include "engine/core/Callback.h"

class EffectSkillTransfer;
struct SpineAnimationPlusEffect;

// A creature that the hero has summoned. It comes, strikes beside him and leaves by itself,
// whatever becomes of him meanwhile. Its skill says where it stands and how it moves (SkillDataSO).
//
// What it throws are effects of its figure for the action "Projectile", or "Projectile1",
// "Projectile2" ... where it hits more than once; an EffectSkillTransfer on them flies after its
// target.
class SummonBehaviour : public SkillActorBehaviour {
 public:
  // Told as it leaves.
  Callback<void(SummonBehaviour&)> onRelease;

  virtual void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo);
  // Sends it away at once, in a puff of smoke.
  virtual void Release();

  // Whom that hit is at.
  void SetTarget(Ref<IDamageable> target, int num) { mainTargets.at(num) = std::move(target); }
  // It glides there in so many seconds; the first from another place.
  void AppearMove(Vec3 firstPos, Vec3 goalPos, float duration);
  void ExitMove(Vec3 goalPos, float duration);

  void AttackWithNum(int num) override;
  ::CharacterType CharacterType() const override { return ::CharacterType::Summon; }

 protected:
  void OnUpdate() override;
  void OnDisable() override;

  virtual void Enter();
  virtual void Skill();
  virtual void Exit();
  void Destroy();

  // Whether it scrolls with the field.
  void Attach(bool isInField);
  // Whom that hit strikes. One for a single target stays with the one that it is at.
  void FindTargets(int num);

  // Whom it is at, by the number of the hit.
  std::vector<Ref<IDamageable>> mainTargets;

 private:
  static bool IsAnotherLarge();
  void SpawnProjectile();
  Task<> Throw(int num, SpineAnimationPlusEffect effect, CancelSource cancel);

  std::vector<Ref<EffectSkillTransfer>> projectiles;
};
