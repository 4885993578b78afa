#pragma once

#include "tables/allies/DB_ColleagueSkill.h"
#include "tables/hero/DB_UserProfile.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// The allies. One fights beside the hero; each raises a stat by being there.
class DB_Colleague : public Row<DB_Colleague>,
                     public DB_InventoryView,
                     public DB_LocalizationKeyView {
  TABLE(Colleague, 0x4084e22ebd737e78, 0x276745fc16114189)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(InventoryType, inventoryType)
  FIELD(int, grade)
  // In which they come into the game.
  FIELD(int, order)
  // Its figure's set of animations.
  FIELD(std::string, spine)
  FIELD(std::string, obtain)
  FIELD(NameOf<DB_ColleagueSkill>, skill)
  FIELD(std::string, techTreeGroup)
  FIELD(StatName, statusOwn)
  // At level 1, and what each further level adds.
  FIELD(float, statusValue)
  FIELD(float, statusIncrease)
  FIELD(float, attackDamage)
  FIELD(float, levelupAttackDamage)
  FIELD(float, criticalRate)
  FIELD(float, criticalDamage)
  FIELD(float, attackSpeed)
  // From where it stands.
  FIELD(float, attackRange)
  FIELD(NameOf<DB_UserProfile>, profileIcon)

  static void CheckRows(TableCheck& check);
};
