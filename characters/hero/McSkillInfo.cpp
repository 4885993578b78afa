/*
 * Keeps the time of a single skill. A use stamps its start and the end of its cool time, tells the
 * listeners and books OnCoolTimeEnd for that end; SetCoolTimeEnd cuts the wait short and takes the
 * booking back. CanSkill goes by the stamped end, while IsCoolTime measures from the last use with
 * the cool time as it is now.
 */
#include "characters/hero/McSkillInfo.h"

#include "characters/hero/SkillDataSO.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "framework/time/ScheduleSystem.h"
#include "game/stats/StatusConnector.h"
#include "tables/skills/DB_SkillModeChange.h"

namespace {

// A skill that has cooled can be used this much later.
constexpr double readyDelay = 0.1;

}  // namespace

McSkillInfo::McSkillInfo(RowPtr<DB_Skill> data, RecordPtr<UserInfoInventoryItem> itemInfo,
                         Ref<SkillDataSO> dataAsset, float skillDuration)
    : data(std::move(data)),
      itemInfo(std::move(itemInfo)),
      dataAsset(std::move(dataAsset)),
      skillPlayDuration(skillDuration) {}

void McSkillInfo::UseSkill() {
  if (CanSkill())
    UseSkillForce();
  else
    Log::Error(skillName() + " was cast before it was ready");
}

void McSkillInfo::UseSkillForce() {
  // Stamped before the callbacks, because McSkillModel::OnSkillOn starts a display that asks
  // CanSkill about this very skill.
  skillStartTime = lastUseTime = Time::Game();
  skillCoolEndTime = skillStartTime + coolTime();
  onSkillOn(*this);
  onUseSkill(*this);
  auto& clock = Orvik::ScheduleSystem::Instance();
  // A forced use can come while the last booking is pending. With 10 s of cool time, used at 100
  // and again at 104, just the call at 114 is left.
  clock.RemoveSheduleInGame({this, &McSkillInfo::OnCoolTimeEnd});
  clock.AddScheduleInGame(skillCoolEndTime, {this, &McSkillInfo::OnCoolTimeEnd});
}

void McSkillInfo::SetCoolTimeEnd() {
  skillStartTime = 0;
  skillCoolEndTime = Time::Game();
  onCoolTimeEnd(*this);
  Orvik::ScheduleSystem::Instance().RemoveSheduleInGame({this, &McSkillInfo::OnCoolTimeEnd});
}

bool McSkillInfo::CanSkill() const { return Time::Game() > skillCoolEndTime + readyDelay; }

bool McSkillInfo::IsCoolTime() const { return Time::Game() - lastUseTime < coolTime(); }

// With 12 s of cool time and 2 s of play, 7 s after the start gives (7 - 2) / 10 = 0.5. The result
// is not capped and goes past 1 later.
float McSkillInfo::NowSkillRate() const {
  const float cooling = coolTime() - skillPlayDuration;
  const auto passed = static_cast<float>(Time::Game() - skillStartTime) - skillPlayDuration;
  return cooling > 0 ? passed / cooling : 1;
}

// 20 s in the table, 2 s taken off and a reduction of 0.25 give 18 * 0.75 = 13.5 s.
float McSkillInfo::coolTime() const {
  const double reduce = StatusConnector::GetValue(FinalStatusType::SkillCoolTimeReduce);
  return (data->coolTime() - coolTimeDecrease) * static_cast<float>(1 - reduce);
}

std::string McSkillInfo::actionOrder() const {
  const int number = data->actionOrderNum();
  return number == 0 ? "Transition" : "Skill" + std::to_string(number);
}

bool McSkillInfo::IsDamagedLowPriority() const { return dataAsset->isDamagedLowPriority; }

McTransitionSkillInfo::McTransitionSkillInfo(RowPtr<DB_Skill> row,
                                             RecordPtr<UserInfoInventoryItem> itemInfo,
                                             Ref<SkillDataSO> dataAsset, ModeType modeType,
                                             float duration)
    : McSkillInfo(std::move(row), std::move(itemInfo), std::move(dataAsset), duration),
      modeType(modeType),
      modeChangeData(DB_SkillModeChange::GetEntity(skillName())) {}

float McTransitionSkillInfo::moveSpeedMultiplier() const {
  return modeChangeData->moveSpeedMultiplier();
}
float McTransitionSkillInfo::attackSpeedMultiplier() const {
  return modeChangeData->attackSpeedMultiplier();
}
float McTransitionSkillInfo::duration() const { return modeChangeData->duration(); }
