#pragma once

#include <string_view>

#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"

class DB_Skill;
class StatusConnector;
class UserInfoModel;

// The hero's skills.
class SkillModel {
 public:
  static RowPtr<DB_Skill> Get(std::string_view identifier);
  // The element of its hits: the last among the skill's tags.
  static AttributeType GetAttributeType(std::string_view identifier);

  // Pushes all that owned skills give to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
