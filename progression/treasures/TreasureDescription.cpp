/*
 * Turns the function of a treasure into the list of texts that fill its description. The function
 * type decides which parameter struct is read from the row, and the values of that struct are
 * formatted as numbers, percentages or stat amounts. The order of each list is a contract with the
 * localized texts, since the first entry goes to {1}, the second to {2} and so on. Changing an
 * order here means changing the texts in each language.
 */
#include "progression/treasures/TreasureDescription.h"

#include "engine/system/Format.h"
#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/gear/StatText.h"
#include "progression/treasures/TreasureParameters.h"
#include "tables/common/DB_DataAttribute.h"

namespace {

using Texts = std::vector<std::string>;

std::string Number(const FormatArgument& number) { return FormatNumber(number, ""); }

std::string Percent(double share) {
  return Tandrel::NumberDisplay::GetString(share, E_DisplayType::Percentage);
}

std::string NameOfStat(const std::string& status) {
  return StatusConnector::GetStatusLocalName(status);
}

std::string NameOfAttribute(AttributeType attribute) {
  // The row is found by the attribute's enum name and used without a check, so an attribute that
  // is shown must have one.
  return Tandrel::StringUtil::GetString(
      DB_DataAttribute::GetEntity(EnumName(attribute))->titleLocalizationKey());
}

// Builds the start that the stat treasures share: the stat's name in {1}, its amount at this level
// in {2} and the gain for each level in {3}. Whatever a type adds in `more` begins at {4}.
Texts Stat(const TreasureParameterStatus& given, int64_t level, Texts more = {}) {
  Texts texts{NameOfStat(given.StatusName), StatAmount(given.StatusName, given.AtLevel(level)),
              StatAmount(given.StatusName, given.StatusValueIncrease)};
  texts.insert(texts.end(), more.begin(), more.end());
  return texts;
}

}  // namespace

std::vector<std::string> DescribeTreasure(const DB_Treasure& treasure, int64_t level) {
  switch (treasure.functionType()) {
    case FunctionType::Status:
      return Stat(ReadTreasureParameter<TreasureParameterStatus>(treasure), level);
    case FunctionType::Nature:
      return {Number(ReadTreasureParameter<TreasureParameterNature>(treasure).KnockbackDistance)};
    case FunctionType::Water: {
      const auto given = ReadTreasureParameter<TreasureParameterWater>(treasure);
      // Both lists need at least two entries. The at() calls throw otherwise, and as a braced list
      // is evaluated from left to right, they run before stats[0] and stats[1] are read.
      const auto& stats = given.EffectStatus;
      return {NameOfStat(stats.at(0)), NameOfStat(stats.at(1)),
              StatAmount(stats[0], given.DecreaseRatio.at(0)),
              StatAmount(stats[1], given.DecreaseRatio.at(1)), Number(given.EffectTime)};
    }
    case FunctionType::Fire: {
      // The last value is the time between two hits. Damage over 3 seconds in 2 hits gives 1.5,
      // and the cast to float keeps that fraction.
      const auto given = ReadTreasureParameter<TreasureParameterFire>(treasure);
      return {Number(given.DamageCount), Percent(given.DamageSum), Number(given.DamageTime),
              Number(given.DamageTime / static_cast<float>(given.DamageCount))};
    }
    case FunctionType::Electric:
      return {Number(ReadTreasureParameter<TreasureParameterElectric>(treasure).ParalysisTime)};
    case FunctionType::SkillCoefficientMultiplier: {
      const auto given =
          ReadTreasureParameter<TreasureParameterSkillCoefficientMultiplier>(treasure);
      const double increase = given.CoefficientMultiplierLevelupIncrease;
      // Level 1 shows the plain multiplier, and each further level adds one increase: 1.5 with an
      // increase of 0.1 gives 1.7 at level 3. Level 0 would show one increase less than the start,
      // so callers should pass 1 or more.
      return {InventoryModel::GetLocalText(given.SkillName),
              Percent(given.CoefficientMultiplier + increase * static_cast<double>(level - 1)),
              Percent(increase)};
    }
    case FunctionType::SkillEquipStatus: {
      const auto given = ReadTreasureParameter<TreasureParameterSkillEquipStatus>(treasure);
      // The attribute's name goes to {4} and the number of skills to {5}.
      return Stat(given, level,
                  {NameOfAttribute(given.SkillEquipType), Number(given.EquipCountMin)});
    }
    case FunctionType::Berserker: {
      const auto given = ReadTreasureParameter<TreasureParameterBerserker>(treasure);
      return {Percent(given.HpMin), Percent(given.AttackdamageMulitplierMax)};
    }
    // Both types keep their values in the same struct, so one branch reads them. The number of
    // skills goes to {4}.
    case FunctionType::TransitionEquip:
    case FunctionType::SummonEquip: {
      const auto given = ReadTreasureParameter<TreasureParameterTransitionEquip>(treasure);
      return Stat(given, level, {Number(given.EquipCount)});
    }
    case FunctionType::TransitionDamageReduce:
      return {Percent(ReadTreasureParameter<TreasureParameterTransitionDamageReduce>(treasure)
                          .TransitionDamageReduce)};
    case FunctionType::InstantHeal: {
      const auto given = ReadTreasureParameter<TreasureParameterInstantHeal>(treasure);
      return {Percent(given.HpCondition), Percent(given.HpRegen)};
    }
    case FunctionType::SummonCooltimeDecrease:
      return {Number(ReadTreasureParameter<TreasureParameterSummonCooltimeDecrease>(treasure)
                         .SummonCoolTimeDecrease)};
  }
  // Reached only by a type without a case above. The empty list then leaves the places of the text
  // unfilled.
  return {};
}
