#pragma once

#include "tables/common/DB_DataAttribute.h"
#include "tables/equipment/LevelledItem.h"

// The stones that the pet throws at the foes, in the order of their ranks.
class DB_SpiritStone : public LevelledItem<DB_SpiritStone> {
  TABLE(SpiritStone, 0x495b3cccf8c27be6, 0x0095bac00af018a6)
  FIELD(TextKey, explainLocalizationKey)
  // One element.
  FIELD(NameOf<DB_DataAttribute>, attributeType)
  FIELD(float, coolTime)
  FIELD(float, activeConditionRange)
  // Strikes all foes whose place on the field is at most this.
  FIELD(float, affectingRange)
  // What hits are multiplied by at level 1, and what each level adds to it.
  FIELD(float, attackDamageBase)
  FIELD(float, attackDamageIncrease)
  // Per hit: seconds from the start of the attack, and its share.
  FIELD(std::vector<float>, damageDelay)
  FIELD(std::vector<float>, damageRatio)
  FIELD(std::string, spine)

  double CoefficientAt(int64_t level) const {
    return attackDamageBase() + attackDamageIncrease() * static_cast<double>(level - 1);
  }
  static void CheckRows(TableCheck& check);
};
