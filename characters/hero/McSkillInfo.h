#pragma once

#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Ref.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoInventoryItem.h"
#include "tables/layer/RowPtr.h"
#include "tables/skills/DB_Skill.h"

class SkillDataSO;

// One of the hero's skills in the battle that is on.
class McSkillInfo : public Object {
 public:
  RowPtr<DB_Skill> data;
  RecordPtr<UserInfoInventoryItem> itemInfo;

  const std::string& skillName() const { return data->name(); }
  SkillType skillType() const { return data->type(); }
  int level() const { return itemInfo->level; }
  // What its hits are multiplied by, all of them together.
  double coefficient() const {
    return data->baseCoefficient() + data->levelupCoefficientIncrease() * (level() - 1);
  }
  // Of its hits.
  int count() const { return static_cast<int>(damageRatio().size()); }
  const std::vector<float>& damageRatio() const { return data->damageRatio(); }
  const std::vector<float>& damageDelay() const { return data->damageDelay(); }
  float attackRange() const { return data->attackRange(); }
  float attackObservingRange() const { return data->attackObservingRange(); }
  AttackRangeType attackRangeType() const { return data->attackRangeType(); }
  RangePointType rangePointType() const { return data->rangePointType(); }
  float attackRadius() const { return data->attackRadius(); }
  int targetCount() const { return data->attackTargetCount(); }
};
