/*
 * Gathers the numbers of one hit and works out the factors that the target applies to it.
 * SetHeroStats, SetSkill and SetAttackDamageMultiplier overwrite fields with the hero's stats;
 * SetCritical, SetElemantalMatchup and KeptShare answer factors and leave the damage parts as they
 * are, and Lands decides whether it hits. The parts have to be filled in before KeptShare, which
 * reads their sum, and the critical values before SetCritical.
 */
#include "battle/hits/ActionInfo.h"

#include <algorithm>

#include "characters/hero/McSkillInfo.h"
#include "engine/system/Random.h"
#include "game/stats/StatusConnector.h"
#include "tables/common/DB_DataCommon.h"

namespace {

// Fire beats wind, wind electric, electric water, and water fire.
bool Beats(AttributeType hit, AttributeType target) {
  // Each element beats just one other, and None beats nothing.
  switch (hit) {
    case AttributeType::Water:
      return target == AttributeType::Fire;
    case AttributeType::Fire:
      return target == AttributeType::Wind;
    case AttributeType::Wind:
      return target == AttributeType::Electric;
    case AttributeType::Electric:
      return target == AttributeType::Water;
    default:
      return false;
  }
}

}  // namespace

// The checks read the member Attacker, as the parameter has been moved from by then. The member is
// declared before isMine and attackerId, and that order must stay. A hit without an attacker
// counts as the player's.
ActionInfo::ActionInfo(Ref<IAttackable> attacker, int attackOrder, int attackCount,
                       std::string damageEffectName)
    : Attacker(std::move(attacker)),
      AttackOrder(attackOrder),
      AttackCount(attackCount),
      DamageEffectName(std::move(damageEffectName)),
      isMine(!Attacker || Attacker->CharacterType() != CharacterType::Enemy),
      attackerId(Attacker ? Attacker->AttackerId() : "") {}

// Parts of a sum go back to 0 and factors to 1. Accuracy, element and effects stay.
void ActionInfo::Init() {
  Damage = ElementalDamage = EnemyTypeDamage = SkillDamage = 0;
  AttackMultiple = SkillCoefficient = 1;
  CriticalRate = CriticalDamage = 0;
}

void ActionInfo::AddStatusEffect(std::shared_ptr<StatusEffectInfo> effect) {
  // Clears before adding; the other way round the new effect would be taken out too.
  std::erase_if(EffectInfos, [&](const auto& one) { return one->Type() == effect->Type(); });
  EffectInfos.push_back(std::move(effect));
}

void ActionInfo::SetSkill(int num, const McSkillInfo& data) {
  if (IsSkill) return;
  // Set before the side is asked, so a foe's hit is marked as a skill too but takes nothing from
  // the hero's stats.
  IsSkill = true;
  if (!IsMine()) return;
  switch (data.skillType()) {
    case SkillType::Summon:
      SkillDamage = StatusConnector::GetValue(FinalStatusType::SummonSkillAttackDamage);
      break;
    case SkillType::Transition:
    case SkillType::TransitionModeChange:
      SkillDamage = StatusConnector::GetValue(FinalStatusType::TransitionSkillAttackDamage);
      break;
    default:
      break;
  }
  // A coefficient of 2 and a ratio of 0.3 for this hit give 0.6.
  SkillCoefficient = data.coefficient() * data.damageRatio().at(num);
}

void ActionInfo::SetAttackDamageMultiplier(bool isSkill, bool isSummon, bool isBoss) {
  using enum FinalStatusType;
  AttackMultiple = StatusConnector::GetValue(AttackDamageMultiplier);
  if (isSkill) AttackMultiple += StatusConnector::GetValue(AttackDamageMultiplierSkill);
  AttackMultiple += StatusConnector::GetValue(isSummon ? AttackDamageMultiplierSummonSkill
                                                       : AttackDamageMultiplierTransitionSkill);
  AttackMultiple += StatusConnector::GetValue(isBoss ? AttackDamageMultiplierBossMonster
                                                     : AttackDamageMultiplierNormalMonster);
  // The bonuses are added up and only the buff multiplies: 1 + 0.2 + 0.1 + 0.3 = 1.6, and with a
  // buff of 2 it is 3.2.
  AttackMultiple *= StatusConnector::GetAttackBuff();
}

void ActionInfo::SetHeroStats(bool isBoss) {
  Damage = StatusConnector::GetValue(FinalStatusType::AttackDamageIncrease);
  EnemyTypeDamage = StatusConnector::GetEnemyTypeAttackPower(isBoss);
  ElementalDamage = StatusConnector::GetElementAttackPower(Attribute);
  CriticalRate = StatusConnector::GetValue(FinalStatusType::CriticalRate);
  CriticalDamage = StatusConnector::GetValue(FinalStatusType::CriticalDamage);
  Accuracy = StatusConnector::GetValue(FinalStatusType::Accuracy);
}

double ActionInfo::SetCritical(double criticalResistanceRate, double criticalDamageResistance) {
  // Put back first, so an earlier roll leaves no mark.
  CriticalType = DamegeEffectType::Normal;
  if (CriticalRate <= 0) return 1;
  const double rate = CriticalRate - criticalResistanceRate;
  // A rate of 0.3 against a resistance of 0.1 leaves a chance of 0.2.
  if (rate <= 0 || rate <= Random::Fraction()) return 1;
  CriticalType = DamegeEffectType::Critical;
  // A critical hit never weakens: 1.5 against a resistance of 0.8 would be 0.7 and becomes 1,
  // though it still shows as critical.
  return std::max(CriticalDamage - criticalDamageResistance, 1.0);
}

double ActionInfo::SetElemantalMatchup(AttributeType targetType) {
  isWeak = Beats(Attribute, targetType);
  return isWeak ? DB_DataCommon::Need<"ElementalMultiplier">().value() : 1;
}

// Armour of 100 against damage of 50 gives 100 / 200, so half is kept; damage of 100 keeps two
// thirds. With neither armour nor damage the sum is 0, and the test avoids dividing by it.
double ActionInfo::KeptShare(double armour) const {
  const double whole = armour + 2 * FinalDamage();
  return whole > 0 ? 1 - armour / whole : 1;
}

bool ActionInfo::Lands(double evasion) {
  Accuracy = std::max(Accuracy, 1.0);
  // Accuracy 30 against evasion 60 lands about half the time. Evasion of 0 or less is settled
  // before the division.
  return evasion <= 0 || Accuracy / evasion > Random::Fraction();
}
