#include "progression/allies/ColleagueSkillInfo.h"

#include "engine/core/Time.h"
#include "tables/allies/DB_ColleagueSkill.h"

ColleagueSkillInfo::ColleagueSkillInfo(std::string_view skill) : name(skill) {
  const auto row = Data();
  damage = row->coefficient();
  damageCount = static_cast<int>(row->damageRatio().size());
  range = row->range();
  observationRange = row->activeConditionRange();
  damageDelay = row->damageDelay();
  damageRatio = row->damageRatio();
  coolTime = row->cooltime();
}

RowPtr<DB_ColleagueSkill> ColleagueSkillInfo::Data() const {
  return DB_ColleagueSkill::GetEntity(name);
}

bool ColleagueSkillInfo::IsCoolTime() const { return Time::Game() - lastUseTime < coolTime; }
void ColleagueSkillInfo::OnSkill() { lastUseTime = Time::Game(); }
