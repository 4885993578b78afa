#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/TextValue.h"
#include "tables/common/AttributeType.h"
#include "tables/treasures/DB_Treasure.h"

// What each kind of treasure is told by its row: a field for each name there.

struct TreasureParameterStatus {
  std::string StatusName;
  double StatusValue = 0;
  // For each level above the first.
  double StatusValueIncrease = 0;
  FIELDS(StatusName, StatusValue, StatusValueIncrease)

  double AtLevel(int64_t level) const {
    return StatusValue + StatusValueIncrease * static_cast<double>(level - 1);
  }
};

struct TreasureParameterSkillEquipStatus : TreasureParameterStatus {
  AttributeType SkillEquipType = AttributeType::None;
  int EquipCountMin = 0;
  FIELDS_OF(TreasureParameterStatus, SkillEquipType, EquipCountMin)
};

struct TreasureParameterTransitionEquip : TreasureParameterStatus {
  int EquipCount = 0;
  FIELDS_OF(TreasureParameterStatus, EquipCount)
};
using TreasureParameterSummonEquip = TreasureParameterTransitionEquip;

struct TreasureParameterNature {
  double KnockbackDistance = 0;
  FIELDS(KnockbackDistance)
};

// Two stats, and what becomes of them: that of attacking first, that of walking second.
struct TreasureParameterWater {
  std::vector<float> DecreaseRatio;
  std::vector<std::string> EffectStatus;
  float EffectTime = 0;
  FIELDS(DecreaseRatio, EffectStatus, EffectTime)
};

struct TreasureParameterFire {
  int DamageCount = 1;
  // All bites together, as a share of the hit.
  double DamageSum = 0;
  float DamageTime = 0;
  FIELDS(DamageCount, DamageSum, DamageTime)
};

struct TreasureParameterElectric {
  float ParalysisTime = 0;
  FIELDS(ParalysisTime)
};

struct TreasureParameterSkillCoefficientMultiplier {
  std::string SkillName;
  double CoefficientMultiplier = 0;
  double CoefficientMultiplierLevelupIncrease = 0;
  FIELDS(SkillName, CoefficientMultiplier, CoefficientMultiplierLevelupIncrease)
};

struct TreasureParameterSkillProjectileSize {
  std::string SkillName;
  float ProjectileSize = 1;
  FIELDS(SkillName, ProjectileSize)
};

// Shares of his full health.
struct TreasureParameterInstantHeal {
  double HpCondition = 0;
  double HpRegen = 0;
  FIELDS(HpCondition, HpRegen)
};

struct TreasureParameterTransitionDamageReduce {
  double TransitionDamageReduce = 0;
  FIELDS(TransitionDamageReduce)
};

struct TreasureParameterSummonCooltimeDecrease {
  double SummonCoolTimeDecrease = 0;
  FIELDS(SummonCoolTimeDecrease)
};

struct TreasureParameterBerserker {
  double HpMin = 0;
  double AttackdamageMulitplierMax = 1;
  FIELDS(HpMin, AttackdamageMulitplierMax)
};

// ReadTreasureParameter<TreasureParameterFire>(row).DamageCount
template <class Parameter>
Parameter ReadTreasureParameter(const DB_Treasure& treasure) {
  Parameter parameter;
  VisitFields(parameter, [&](const char* name, auto& field) {
    const std::string* text = treasure.functionParameter().Find(name);
    if (!text) return;
    // Lists stand in brackets.
    const bool isList = text->starts_with('[') && text->ends_with(']');
    FromText(isList ? std::string_view(*text).substr(1, text->size() - 2) : *text, field);
  });
  return parameter;
}
