#pragma once

#include "tables/common/AttributeType.h"
#include "tables/layer/DB_LocalizationKeyView.h"
#include "tables/layer/Tables.h"
#include "tables/skills/HitCheck.h"

// The allies' skills.
class DB_ColleagueSkill : public Row<DB_ColleagueSkill>, public DB_LocalizationKeyView {
  TABLE(ColleagueSkill, 0x44c4edd3dd649c39, 0x49f27ee18b35f6a2)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(TextKey, explainLocalizationKey)
  FIELD(AttributeType, attributeType)
  FIELD(float, cooltime)
  // Starts when a foe is as near as this to the ally...
  FIELD(float, activeConditionRange)
  // ...and strikes all whose place on the field is at most this.
  FIELD(float, range)
  FIELD(float, coefficient)
  // Per hit: seconds from the start of the attack, and its share of the coefficient.
  FIELD(std::vector<float>, damageDelay)
  FIELD(std::vector<float>, damageRatio)

  static void CheckRows(TableCheck& check) {
    check.AboveZero({"cooltime", "coefficient"});
    CheckHits(check);
  }
};
