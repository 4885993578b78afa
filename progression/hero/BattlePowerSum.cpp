/*
 * Works out each part of the battle power from the stats in StatusConnector, the equipped items
 * and the coefficients of the tables. The parts for attack are damage over time: damage times
 * attack speed, or times a coefficient over a cooldown. SpiritPower and SkillPower walk their
 * slots with SumOfSlots, which asks PowerOfStone or PowerOfSkill about each item. Nothing is kept
 * between calls, so the stats must be up to date beforehand. Where a sum is cut to a whole number
 * is part of the result, and moving a Truncate can change it.
 */
#include "progression/hero/BattlePowerSum.h"

#include <algorithm>
#include <cmath>

#include "battle/hits/ActionInfo.h"
#include "engine/system/Numbers.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserEquipItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"

using Tandrel::NumberDisplay;
using enum FinalStatusType;

namespace {

// What he can take is measured by blows of which so many would kill him if he wore nothing.
constexpr double blowsToDie = 20;
// Were it to count whole, nobody would see on the first days that he strikes harder.
constexpr double shareOfHealth = 0.5;
// Applied to the sum of the four resistances, which makes it their mean.
constexpr double shareOfEachElement = 0.25;

// Takes a FinalStatusType or the name of a stat, as ColleaguePower does for the individual ones.
double Value(auto stat) { return StatusConnector::GetValue(stat); }

// The elements' stats, found from those of fire.
double Element(FinalStatusType ofFire, AttributeType element, double ifNone = 0) {
  return StatusConnector::GetElementValue(ofFire, element, ifNone);
}

// Infinity has always counted as the smallest number here, and rankings compare with old ones.
int64_t Truncate(double value) { return value == HUGE_VAL ? INT64_MIN : ToInt64(value); }

// The sum is cut before it is multiplied: 100.7 and 50.6 make 151, and a multiplier of 2 gives
// 302. The multiplier's fallback is 0, so where it applies the damage for all elements drops out
// as well.
BigInteger ElementDamage(AttributeType element) {
  const double damage = Value(AllElementAttackDamage) + Element(FireElementAttackDamage, element);
  return NumberDisplay::MultiplyWithDouble(BigInteger(Truncate(damage)),
                                           Element(FireElementAttackDamageMultiplier, element));
}

// What each of the item's levels after the first adds to its coefficient.
float Growth(float perLevel, const std::string& identifier) {
  return perLevel * static_cast<float>(InventoryModel::GetMyItemLevel(identifier) - 1);
}

// Counts upward from the first slot, so the slots of a kind must stay consecutive in EquippedType.
// Empty slots add nothing.
BigInteger SumOfSlots(EquippedType first, int count, BigInteger (*powerOf)(const std::string&)) {
  BigInteger sum;
  for (int i = 0; i < count; ++i) {
    const auto slot = static_cast<EquippedType>(static_cast<int>(first) + i);
    const std::string& item = InventoryModel::GetEquipItem(slot)->identifier;
    if (!item.empty()) sum += powerOf(item);
  }
  return sum;
}

}  // namespace

BigInteger BattlePowerSum::PowerOfStone(const std::string& identifier) {
  const auto stone = DB_SpiritStone::GetEntity(identifier);
  if (!stone) return 0;
  const auto element =
      EnumParse<AttributeType>(stone->attributeType()).value_or(AttributeType::None);
  // Added after the element's multiplier has been applied, so the stones' own damage is not raised
  // by it.
  const int64_t ofStones =
      Truncate(Value(SpiritStoneAttackDamage) + Element(FireSpiritStoneAttackDamage, element));
  const float coefficient =
      stone->attackDamageBase() + Growth(stone->attackDamageIncrease(), identifier);
  // Damage per unit of cooldown: a coefficient of 6 over a coolTime of 3 counts the damage twice.
  // The table must give a coolTime above zero.
  return NumberDisplay::MultiplyWithDouble(ElementDamage(element) + ofStones,
                                           coefficient / stone->coolTime());
}

BigInteger BattlePowerSum::PowerOfSkill(const std::string& identifier) {
  const auto skill = SkillModel::Get(identifier);
  if (!skill) return 0;
  const auto& tags = skill->attributeType();
  const bool isSummon = std::find(tags.begin(), tags.end(), "Summon") != tags.end();
  // Added first and cut once: 10.6 and 5.6 make 16, while cutting each would make 15. The tag
  // picks which of the two skill stats goes in.
  const int64_t ofSkills =
      Truncate(Value(AttackDamageIncrease) +
               Value(isSummon ? SummonSkillAttackDamage : TransitionSkillAttackDamage));
  const float coefficient =
      skill->baseCoefficient() + Growth(skill->levelupCoefficientIncrease(), identifier);
  // Unlike a stone, a skill also takes the hero's attack multiplier and the attack buff.
  return NumberDisplay::MultiplyWithFloat(
      ElementDamage(SkillModel::GetAttributeType(identifier)) + ofSkills,
      Value(AttackDamageMultiplier) * StatusConnector::GetAttackBuff(),
      coefficient / skill->coolTime());
}

BigInteger BattlePowerSum::CharacterPower() {
  const AttributeType element = SavedInventory::Instance().attributeType();
  const int64_t ofElement =
      Truncate(Element(FireElementAttackDamage, element) + Value(AllElementAttackDamage));
  // The element's multiplier raises only the elemental part; AttackDamageIncrease joins after it.
  const BigInteger base = BigInteger(NumberDisplay::MultiplyWithDouble(
                              ofElement, Element(FireElementAttackDamageMultiplier, element))) +
                          Truncate(Value(AttackDamageIncrease));
  const double multiplier = Value(AttackDamageMultiplier) * StatusConnector::GetAttackBuff(),
               speed = Value(AttackSpeed), rate = Value(CriticalRate);
  // The average over plain and critical blows. A base of 100, multiplier 2, speed 1.5, rate 0.2
  // and critical damage 3 give 240 plus 180, so 420.
  return NumberDisplay::MultiplyWithFloat(base, multiplier, speed, 1 - rate) +
         NumberDisplay::MultiplyWithFloat(base, multiplier, speed, rate, Value(CriticalDamage));
}

BigInteger BattlePowerSum::ColleaguePower() {
  const auto colleague = ColleagueModel::GetInfo(ColleagueModel::nowColleague());
  const auto row = colleague ? colleague->Data() : nullptr;
  if (!row) return 0;
  const double own = Value("ColleageIndividualAttackDamage");
  // The individual damage counts once by itself and again for each level after the first. With own
  // 10, a level-up of 5, a base of 100, level 4 and 20 from ColleagueAttackDamage: 15 times 3 plus
  // 100 is 145, plus 20 and 10 is 175.
  const double attack =
      own + (Value(ColleagueAttackDamage) +
             ((own + row->levelupAttackDamage()) * static_cast<double>(colleague->level() - 1) +
              row->attackDamage()));
  const double speed = Value("ColleageIndividualAttackSpeed") + row->attackSpeed();
  const double rate = Value("ColleageIndividualCriticalRate") + row->criticalRate();
  const double critical = Value("ColleageIndividualCriticalDamage") + row->criticalDamage();
  // The blows use the attack cut to a whole number, the skill below uses it uncut.
  const float blows = NumberDisplay::MultiplyWithOutFloat(Truncate(attack), speed, 1 - rate) +
                      NumberDisplay::MultiplyWithOutFloat(Truncate(attack), speed, rate, critical);

  double skillPower = 0;
  if (colleague->isSkillOpen) {
    const auto skill = colleague->SkillData();
    const AttributeType element = skill->attributeType();
    // Here the multiplier falls back to 1, so the elemental damage then counts once instead of
    // vanishing.
    const double ofElement =
        (Element(FireElementAttackDamage, element) + Value(AllElementAttackDamage)) *
        Element(FireElementAttackDamageMultiplier, element, 1);
    skillPower = (attack + Element(FireColleagueSkillAttackDamage, element) + ofElement) *
                 (static_cast<double>(skill->coefficient()) / skill->cooltime());
  }
  return Truncate(skillPower + blows);
}

BigInteger BattlePowerSum::SpiritPower() {
  return SumOfSlots(EquippedType::SpiritStone1, SavedInventory::SPIRITSTONE_LENGTH, &PowerOfStone);
}

BigInteger BattlePowerSum::SkillPower() {
  return SumOfSlots(EquippedType::Skill1, SavedInventory::SKILL_LENGTH, &PowerOfSkill);
}

BigInteger BattlePowerSum::HealthPower() {
  const int64_t ofElements =
      Truncate(Value(FireElementResistance) + Value(WaterElementResistance) +
               Value(WindElementResistance) + Value(ElectricElementResistance));
  // Resistances of 100 in all count as 25; with 75 from the other two stats that is 100, and a
  // DefenceMultiplier of 1.5 makes 150.
  const BigInteger defence = NumberDisplay::MultiplyWithDouble(
      NumberDisplay::MultiplyWithDouble(BigInteger(ofElements), shareOfEachElement) +
          Truncate(Value(DefenceIncrease) + Value(AllElementResistance)),
      Value(DefenceMultiplier));
  const double health = Value(FinalStatusType::HealthPower);
  ActionInfo blow;
  // Health of 2000 is tried with a blow of 100. The floor of 1 keeps the blow above zero for a
  // hero without health.
  blow.Damage = std::max(health, 1.0) / blowsToDie;
  // The smaller the share of the blow that is kept, the greater the power: 2000 health at a share
  // of 0.25 gives 1000 / 0.25, so 4000.
  return BigInteger(shareOfHealth * health / blow.KeptShare(defence.ToDouble()));
}
