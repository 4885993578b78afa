#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/hits/DamegeEffectType.h"
#include "battle/hits/IAttackable.h"
#include "battle/hits/IDamageable.h"
#include "battle/hits/StatusEffectInfo.h"
#include "engine/core/Ref.h"
#include "tables/common/AttributeType.h"

class McSkillInfo;

// One hit, heal or breath of regeneration on its way. The attacker makes it and fills in what it
// gives; treasures change it; the target works out what it takes, and shows it.
//
//   auto hit = std::make_shared<ActionInfo>(this, 0, 3, "HitClaw");
//   hit->Target = enemy;
//   hit->Damage = StatusConnector::GetValue(FinalStatusType::AttackDamageIncrease);
//   enemy->UnderAttack(hit);
class ActionInfo {
 public:
  // Nobody's: a heal.
  ActionInfo() = default;
  // Hit number `attackOrder`, from 0, of an attack of so many.
  ActionInfo(Ref<IAttackable> attacker, int attackOrder, int attackCount,
             std::string damageEffectName);

  Ref<IAttackable> Attacker;
  Ref<IDamageable> Target;
  DamegeEffectType CriticalType = DamegeEffectType::Normal;
  bool IsSkill = false;
  bool IsRegenerate = false;
  // The developers' own: the target comes back with full health.
  bool IsCheatRevive = false;
  int AttackOrder = 0;
  int AttackCount = 0;
  std::vector<std::shared_ptr<StatusEffectInfo>> EffectInfos;

  // The parts of the damage, and what they are multiplied by.
  double Damage = 0;
  double ElementalDamage = 0;
  double EnemyTypeDamage = 0;
  double SkillDamage = 0;
  double AttackMultiple = 1;
  double SkillCoefficient = 1;

  double CriticalRate = 0;
  double CriticalDamage = 0;
  double Accuracy = 0;
  // The effect that the target shows where it is hit; none when empty.
  std::string DamageEffectName;
  float RandomDamageEffectRadius = 0;
  // Until the hit lands and shows, in game time.
  float DelayDuration = 0;
  AttributeType Attribute = AttributeType::None;
  // Told by SetElemantalMatchup: the hit finds the target's weakness.
  bool isWeak = false;

  double FinalDamage() const { return Damage + ElementalDamage + EnemyTypeDamage + SkillDamage; }
  // Whether it comes from the player's side; known for good, for the attacker may fall before its
  // hit lands.
  bool IsMine() const { return isMine; }
  // Who he is, or was.
  const std::string& AttackerId() const { return attackerId; }
  bool IsFirstAttackInMultiAttack() const { return AttackOrder == 0; }
  bool IsLastAttackInMultiAttack() const { return AttackCount == AttackOrder + 1; }

  void Init();
  // One of each kind: a later one replaces the earlier.
  void AddStatusEffect(std::shared_ptr<StatusEffectInfo> effect);
  // Makes it hit `num` of a skill. Only the first call counts.
  void SetSkill(int num, const McSkillInfo& data);
  void SetAttackDamageMultiplier(bool isSkill, bool isSummon, bool isBoss);
  // What the hero's stats give to hits of all on his side. The element is known by then.
  void SetHeroStats(bool isBoss);
  void SetCritical(DamegeEffectType type) { CriticalType = type; }
  // Rolls for a critical hit and answers what it multiplies the damage by.
  double SetCritical(double criticalResistanceRate, double criticalDamageResistance);
  // What the element multiplies the damage by against a target of that element.
  double SetElemantalMatchup(AttributeType targetType);

  // The share of its damage that a hit keeps against so much armour; all of it against none.
  double KeptShare(double armour) const;
  // Whether the target's evasion lets it through. An accuracy below 1 counts as 1.
  bool Lands(double evasion);

 private:
  bool isMine = true;
  std::string attackerId;
};
