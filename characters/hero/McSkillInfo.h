#pragma once

#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "characters/animation/ModeType.h"
#include "engine/core/Callback.h"
#include "framework/saved/RecordPtr.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "tables/layer/RowPtr.h"
#include "tables/skills/DB_Skill.h"

class DB_SkillModeChange;
class SkillDataSO;

// One of the hero's skills in the battle that is on, and when it is ready again. Times are game
// time.
class McSkillInfo : public Object {
 public:
  McSkillInfo() = default;
  McSkillInfo(RowPtr<DB_Skill> data, RecordPtr<UserInfoInventoryItem> itemInfo,
              Ref<SkillDataSO> dataAsset, float skillDuration);

  RowPtr<DB_Skill> data;
  RecordPtr<UserInfoInventoryItem> itemInfo;
  Ref<SkillDataSO> dataAsset;

  double skillStartTime = 0;
  double skillCoolEndTime = 0;
  // Never, at first.
  double lastUseTime = std::numeric_limits<float>::lowest();
  // Counts as cooled, whenever it was used.
  bool isForceAvailable = false;
  // Taken off the table's cool time.
  float coolTimeDecrease = 0;
  // How long it plays.
  float skillPlayDuration = 0;
  // What else must hold before the hero uses it by himself.
  Callback<bool()> conditionFunc;
  Callback<void(McSkillInfo&)> onSkillOn;
  Callback<void(McSkillInfo&)> onUseSkill;
  Callback<void(McSkillInfo&)> onCoolTimeEnd;

  // Starts its cool time; one that is not ready is used all the same, and told.
  void UseSkill();
  void UseSkillForce();
  // Ready at once.
  void SetCoolTimeEnd();

  bool CanSkill() const;
  // Whether its cool time has yet to pass since it was last used.
  bool IsCoolTime() const;
  bool IsAvailable() const { return isForceAvailable || !IsCoolTime(); }
  // How much of the time that it cools after it has played is over; below 0 while it plays.
  float NowSkillRate() const;
  float coolTime() const;
  // What the hero does as he uses it.
  std::string actionOrder() const;
  bool IsDamagedLowPriority() const;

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

 private:
  void OnCoolTimeEnd() { onCoolTimeEnd(*this); }
};

// One that turns the hero into a beast, or lets one strike for him.
class McTransitionSkillInfo : public McSkillInfo {
 public:
  McTransitionSkillInfo(RowPtr<DB_Skill> data, RecordPtr<UserInfoInventoryItem> itemInfo,
                        Ref<SkillDataSO> dataAsset, ModeType modeType, float duration);

  ModeType modeType;
  // None for those that strike once.
  RowPtr<DB_SkillModeChange> modeChangeData;

  float moveSpeedMultiplier() const;
  float attackSpeedMultiplier() const;
  float duration() const;
};
