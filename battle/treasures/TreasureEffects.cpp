/*
 * Carries out what treasures do when a hit of the hero's side is shown to them. The elemental ones
 * check whose hit it is and its element, then attach a status effect to that hit. The others look
 * at the hero himself or his skills, and two of them keep a flag so that they work just once per
 * effect object.
 */
#include "battle/treasures/TreasureEffects.h"

#include <algorithm>

#include "battle/effects/ParticleSystemPromise.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/hits/KnockBackInfo.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McSkillModel.h"

namespace {

bool IsMineOf(const ActionInfo& action, AttributeType element) {
  return action.IsMine() && action.Attribute == element;
}

}  // namespace

void TreasureEffectNatureInfo::ApplyEffect(ActionInfo& action, TreasureEffectApplyType) {
  if (!IsMineOf(action, AttributeType::Nature)) return;
  auto throwBack = std::make_shared<KnockBackInfo>();
  throwBack->SetForDefault(static_cast<float>(param.KnockbackDistance));
  action.AddStatusEffect(std::move(throwBack));
}

void TreasureEffectWaterInfo::ApplyEffect(ActionInfo& action, TreasureEffectApplyType) {
  if (!IsMineOf(action, AttributeType::Water)) return;
  // The slow needs two ratios; `at` throws if the treasure has fewer.
  action.AddStatusEffect(std::make_shared<SlowInfo>(
      action.AttackerId(), param.EffectTime, param.DecreaseRatio.at(0), param.DecreaseRatio.at(1)));
}

// Burning starts from the last hit of a multiple attack, so one attack does not attach it several
// times. The last argument is one count's share of the damage: a hit of 100 with DamageSum 0.6 and
// DamageCount 3 gives 100 * 0.2 = 20.
void TreasureEffectFireInfo::ApplyEffect(ActionInfo& action, TreasureEffectApplyType) {
  if (!IsMineOf(action, AttributeType::Fire) || !action.IsLastAttackInMultiAttack()) return;
  action.AddStatusEffect(std::make_shared<BurnInfo>(
      action.AttackerId(), param.DamageTime, param.DamageSum, param.DamageCount,
      action.FinalDamage() * (param.DamageSum / param.DamageCount)));
}

void TreasureEffectElectricInfo::ApplyEffect(ActionInfo& action, TreasureEffectApplyType) {
  if (!IsMineOf(action, AttributeType::Electric)) return;
  action.AddStatusEffect(std::make_shared<StunInfo>(action.AttackerId(), param.ParalysisTime));
}

// The threshold itself counts as low: with HpCondition 0.3 and a maximum of 1000, he is healed at
// 300 but not at 301.
void TreasureEffectInstantHealInfo::ApplyEffect(ActionInfo&, TreasureEffectApplyType) {
  const HealthInfo& health = McBehaviour::mc->HealthInfo();
  // His ally's last blows may land after his death, which is final.
  if (isHealed || health.IsDead() ||
      health.nowHealthPower > param.HpCondition * health.maxHealthPower)
    return;
  isHealed = true;
  McBehaviour::mc->Heal(param.HpRegen);
}

void TreasureEffectSummonCooltimeDecreaseInfo::ApplyEffect(ActionInfo&, TreasureEffectApplyType) {
  // The exchange sets the flag and returns its old value, so only the first hit gets past.
  if (std::exchange(isApplied, true)) return;
  const auto decrease = static_cast<float>(param.SummonCoolTimeDecrease);
  // The larger decrease wins and they do not add up: 0.1 already there and 0.2 here make 0.2.
  for (const auto& [name, skill] : McBehaviour::mc->mcSkill->dicSkillInfo)
    if (skill->skillType() == SkillType::Summon)
      skill->coolTimeDecrease = std::max(skill->coolTimeDecrease, decrease);
}

void TreasureEffectSkillProjectileSizeInfo::ApplyEffect(ActionInfo& action,
                                                        TreasureEffectApplyType) {
  if (action.IsMine() && action.AttackerId() == param.SkillName)
    ParticleSystemPromise::Promise({param.SkillName, "startSize", param.ProjectileSize});
}

double TreasureEffectBerserkerInfo::GetNowMultiplier() const {
  const double health = McBehaviour::mc->HealthInfo().NowHealthPowerRate();
  const double calm = std::clamp((health - param.HpMin) / (1 - param.HpMin), 0.0, 1.0);
  return calm + (1 - calm) * param.AttackdamageMulitplierMax;
}
