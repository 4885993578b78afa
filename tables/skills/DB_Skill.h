#pragma once

#include "tables/common/DB_DataAttribute.h"
#include "tables/equipment/LevelledItem.h"
#include "tables/skills/AttackRangeType.h"
#include "tables/skills/RangePointType.h"
#include "tables/skills/SkillType.h"

// The hero's skills. Distances are along the field, in its units.
class DB_Skill : public LevelledItem<DB_Skill> {
  TABLE(Skill, 0x480c300d7aeb550f, 0x446c632e7ce591a8)
  FIELD(SkillType, type)
  FIELD(TextKey, explainLocalizationKey)
  // Its tags. The last element among them is that of its hits.
  FIELD(NamesOf<DB_DataAttribute>, attributeType)
  // The hero's animation when he summons: Skill1, Skill2 ...; 0 is Transition.
  FIELD(int, actionOrderNum)
  FIELD(float, coolTime)
  FIELD(float, durationTime)
  FIELD(std::string, transitionSprite)
  // What hits are multiplied by at level 1, and what each level adds to it.
  FIELD(float, baseCoefficient)
  FIELD(float, levelupCoefficientIncrease)
  // Per hit: seconds from the start of the attack, and its share.
  FIELD(std::vector<float>, damageDelay)
  FIELD(std::vector<float>, damageRatio)
  FIELD(float, attackRange)
  // How near a foe must be for the skill to start by itself.
  FIELD(float, attackObservingRange)
  FIELD(AttackRangeType, attackRangeType)
  FIELD(RangePointType, rangePointType)
  // 0 is all.
  FIELD(int, attackTargetCount)
  FIELD(float, attackRadius)

  static void CheckRows(TableCheck& check);
};
