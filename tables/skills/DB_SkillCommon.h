#pragma once

#include "tables/layer/Table.h"

// GlobalCoolTime and a kind of skill: seconds before any other skill after one of that kind.
// MergeCount: copies of a skill that make one of the next rank.
class DB_SkillCommon : public Row<DB_SkillCommon> {
  TABLE(SkillCommon, 0x40777b74b4e89d5f, 0xa40cc90339c6c68f)
  FIELD(float, value)
};
