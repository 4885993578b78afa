/*
 * Checks the treasures, above all the parameters of their effects, which are kept as text by name.
 * A table lists which parameters each type of effect needs and of what kind each is. CheckRows
 * picks the entries of a row's type, looks up each name in the row and lets Is decide whether the
 * text fits the kind. Parameters that the table doesn't list are passed over without a fault.
 */
#include "tables/treasures/DB_Treasure.h"

#include "engine/core/TextValue.h"
#include "tables/common/AttributeType.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"

namespace {

// The highest grade a treasure may have, as its grade is its category, counted from 1.
constexpr int categories = 6;

// What a parameter of an effect is.
enum class Kind { Number, Positive, Count, Stat, Skill, Attribute, TwoNumbers, TwoStats };

// One parameter that an effect of this type can't do without. An effect that needs several has an
// entry for each.
struct Parameter {
  FunctionType type;
  const char* name;
  Kind kind;
};
// A new type of effect needs its entries here: without them its rows pass whatever their
// parameters hold. Names are compared as they are spelt, so "AttackdamageMulitplierMax" has to be
// written just so in the data too.
constexpr Parameter parameters[] = {
    {FunctionType::Status, "StatusName", Kind::Stat},
    {FunctionType::Status, "StatusValue", Kind::Number},
    {FunctionType::Status, "StatusValueIncrease", Kind::Number},
    {FunctionType::Nature, "KnockbackDistance", Kind::Positive},
    {FunctionType::Water, "DecreaseRatio", Kind::TwoNumbers},
    {FunctionType::Water, "EffectStatus", Kind::TwoStats},
    {FunctionType::Water, "EffectTime", Kind::Positive},
    {FunctionType::Fire, "DamageCount", Kind::Count},
    {FunctionType::Fire, "DamageSum", Kind::Positive},
    {FunctionType::Fire, "DamageTime", Kind::Positive},
    {FunctionType::Electric, "ParalysisTime", Kind::Positive},
    {FunctionType::SkillCoefficientMultiplier, "SkillName", Kind::Skill},
    {FunctionType::SkillCoefficientMultiplier, "CoefficientMultiplier", Kind::Positive},
    {FunctionType::SkillCoefficientMultiplier, "CoefficientMultiplierLevelupIncrease",
     Kind::Number},
    {FunctionType::SkillEquipStatus, "StatusName", Kind::Stat},
    {FunctionType::SkillEquipStatus, "StatusValue", Kind::Number},
    {FunctionType::SkillEquipStatus, "StatusValueIncrease", Kind::Number},
    {FunctionType::SkillEquipStatus, "SkillEquipType", Kind::Attribute},
    {FunctionType::SkillEquipStatus, "EquipCountMin", Kind::Count},
    {FunctionType::Berserker, "HpMin", Kind::Positive},
    {FunctionType::Berserker, "AttackdamageMulitplierMax", Kind::Positive},
    {FunctionType::TransitionEquip, "StatusName", Kind::Stat},
    {FunctionType::TransitionEquip, "StatusValue", Kind::Number},
    {FunctionType::TransitionEquip, "StatusValueIncrease", Kind::Number},
    {FunctionType::TransitionEquip, "EquipCount", Kind::Count},
    {FunctionType::SummonEquip, "StatusName", Kind::Stat},
    {FunctionType::SummonEquip, "StatusValue", Kind::Number},
    {FunctionType::SummonEquip, "StatusValueIncrease", Kind::Number},
    {FunctionType::SummonEquip, "EquipCount", Kind::Count},
    {FunctionType::TransitionDamageReduce, "TransitionDamageReduce", Kind::Positive},
    {FunctionType::InstantHeal, "HpCondition", Kind::Positive},
    {FunctionType::InstantHeal, "HpRegen", Kind::Positive},
    {FunctionType::SummonCooltimeDecrease, "SummonCoolTimeDecrease", Kind::Positive},
};

bool IsStat(std::string_view name) { return static_cast<bool>(DB_DataStatus::GetEntity(name)); }

// Tells whether a text can be read as the given kind. Single values are settled within the switch;
// the two kinds of lists leave it and are taken apart below.
bool Is(Kind kind, std::string_view text) {
  double number = 0;
  int count = 0;
  // Read before the kind is known, as two cases need it; for the others a failure here means
  // nothing.
  const bool isNumber = FromText(text, number);
  switch (kind) {
    case Kind::Number:
      return isNumber;
    case Kind::Positive:
      return isNumber && number > 0;
    // Read anew as an int, since a count is a whole number; 0 is refused as well.
    case Kind::Count:
      return FromText(text, count) && count > 0;
    case Kind::Stat:
      return IsStat(text);
    case Kind::Skill:
      return static_cast<bool>(DB_Skill::GetEntity(text));
    case Kind::Attribute:
      return EnumParse<AttributeType>(text).has_value();
    case Kind::TwoNumbers:
    case Kind::TwoStats:
      break;
  }
  // Text that passes has at least its two brackets, so taking 2 from its size can't wrap around.
  if (!text.starts_with('[') || !text.ends_with(']')) return false;
  // "[0.3, 0.2]" has 10 characters; the 8 from the second one on, "0.3, 0.2", are split into two
  // pieces.
  const auto pieces = SplitList(text.substr(1, text.size() - 2));
  // The size is asked first, so a list of one or three pieces fails even when each piece is fine.
  return pieces.size() == 2 && std::all_of(pieces.begin(), pieces.end(), [&](const auto piece) {
           return kind == Kind::TwoStats ? IsStat(piece) : FromText(piece, number);
         });
}

}  // namespace

// Reports each fault by row and field, and goes on after it, so one run shows all that these
// checks find. The first row sets the stat that the others have to raise.
void DB_Treasure::CheckRows(TableCheck& check) {
  check.Needs({"Treasure1"});
  ForEachEntity([&](const DB_Treasure& row) {
    if (!row.name().starts_with("Treasure"))
      check.Fault(row, "name", "treasures are known by names that begin with Treasure");
    if (row.inventoryType() != InventoryType::Treasure)
      check.Fault(row, "inventoryType", "is Treasure");
    if (row.grade() < 1 || row.grade() > categories)
      check.Fault(row, "grade", "there are " + std::to_string(categories) + " categories");
    if (row.levelMax() < 1) check.Fault(row, "levelMax", "is at least 1");
    // The page shows the sum of all under the name of one.
    if (row.statusOwn() != GetEntity(0)->statusOwn())
      check.Fault(row, "statusOwn", "all treasures raise the same stat");
    const auto& given = row.functionParameter();
    // A treasure of type Fire meets three entries here. If it holds only DamageCount, with the
    // value 3, it gets two faults: "has no DamageSum" and "has no DamageTime". With a DamageCount
    // of 0 there is a third, "takes no such DamageCount".
    for (const auto& [type, name, kind] : parameters) {
      if (type != row.functionType()) continue;
      const std::string* value = given.Find(name);
      // A missing parameter has to be asked for first, as the value is read through the pointer.
      if (!value || !Is(kind, *value))
        check.Fault(row, "functionParameter",
                    std::string(value ? "takes no such " : "has no ") + name);
      // Each would take the place of the other.
      else if (kind == Kind::Stat && *value == row.statusOwn())
        check.Fault(row, "functionParameter", "raises the same stat as owning it");
    }
  });
}
