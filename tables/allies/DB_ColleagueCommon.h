#pragma once

#include "tables/layer/Tables.h"

// ColleagueAttackSpeedBase: seconds between an ally's attacks at an attack speed of 1.
// ColleagueLevelupTechPoint: points for its tree that a level brings.
// ColleagueTechTreeResetRuby: what it costs to have them all back.
class DB_ColleagueCommon : public Row<DB_ColleagueCommon> {
  TABLE(ColleagueCommon, 0x40fe961b28059ae0, 0x0a5b1173753c64bc)
  FIELD(float, value)

  static void CheckRows(TableCheck& check) { check.AboveZero({"value"}); }
};
