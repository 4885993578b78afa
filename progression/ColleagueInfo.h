#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class DB_Colleague;
class DB_ColleagueSkill;
class UserInfoColleague;

// A node of the tech tree that an ally has learned.
struct ColleagueTechTreeInfo {
  std::string name;
  int64_t level = 0;
};

// One ally of the player.
class ColleagueInfo {
 public:
  ColleagueInfo(RecordPtr<UserInfoColleague> record, bool isNew);

  // The saved record: what happens to the ally stands there.
  RecordPtr<UserInfoColleague> colleagueUserInfo;
  bool isSkillOpen = false;
  RecordList<ColleagueTechTreeInfo> techTree;

  const std::string& identifier() const;
  int64_t level() const;
  RowPtr<DB_Colleague> Data() const;
  RowPtr<DB_ColleagueSkill> SkillData() const;
  // None for what it has yet to learn.
  RecordPtr<ColleagueTechTreeInfo> GetTechTreeInfo(std::string_view name) const;
};
