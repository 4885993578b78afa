#include "progression/skills/SkillModel.h"

#include "engine/core/Log.h"
#include "tables/skills/DB_Skill.h"

RowPtr<DB_Skill> SkillModel::Get(std::string_view identifier) {
  return DB_Skill::GetEntity(identifier);
}

AttributeType SkillModel::GetAttributeType(std::string_view identifier) {
  AttributeType element = AttributeType::None;
  for (const std::string& tag : Get(identifier)->attributeType())
    for (const auto one : {AttributeType::Fire, AttributeType::Water, AttributeType::Wind,
                           AttributeType::Electric, AttributeType::Neutral})
      if (EnumParse<AttributeType>(tag) == one) element = one;
  return element;
}

void SkillModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("SkillModel::SetStatus");
}
