#include "progression/allies/ColleagueInfo.h"

#include "framework/saved/UserInfoColleague.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueTechTree.h"

ColleagueInfo::ColleagueInfo(RecordPtr<UserInfoColleague> record, bool isNew)
    : colleagueUserInfo(std::move(record)) {
  if (isNew) colleagueUserInfo->isNewItem = colleagueUserInfo->isNewItemReal = true;
  for (const auto& node : colleagueUserInfo->trees) {
    techTree.push_back(MakeRecord<ColleagueTechTreeInfo>(
        ColleagueTechTreeInfo{node->identifier, nullptr, node->value}));
    const auto row = DB_ColleagueTechTree::GetEntity(node->identifier);
    if (row && row->type() == TechTreeType::Skill) isSkillOpen = true;
  }
}

const std::string& ColleagueInfo::identifier() const { return colleagueUserInfo->identifier; }
int64_t ColleagueInfo::level() const { return colleagueUserInfo->level; }

RowPtr<DB_Colleague> ColleagueInfo::Data() const { return DB_Colleague::GetEntity(identifier()); }

RowPtr<DB_ColleagueSkill> ColleagueInfo::SkillData() const {
  return DB_ColleagueSkill::GetEntity(Data()->skill());
}

RecordPtr<ColleagueTechTreeInfo> ColleagueInfo::GetTechTreeInfo(std::string_view name) const {
  for (const auto& node : techTree)
    if (node->name == name) return node;
  return nullptr;
}
