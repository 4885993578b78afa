#include "progression/skills/SkillModel.h"

#include "engine/core/Log.h"
#include "framework/saved/UserInfoInventoryItem.h"
#include "progression/gear/EquipmentModel.h"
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

void SkillModel::SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector) {
  EquipmentModel::SetStatus(userInfoModel, statusConnector, InventoryType::Skill);
}

bool SkillModel::SetEquip(EquippedType, std::string_view) {
  return NotBuiltYet("SkillModel::SetEquip"), false;
}

RecordList<UserInfoInventoryItem> SkillModel::GetStrongestPowerList(InventoryType) {
  return NotBuiltYet("SkillModel::GetStrongestPowerList"), RecordList<UserInfoInventoryItem>();
}
