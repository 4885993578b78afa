#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tables/layer/RowPtr.h"

class DB_ColleagueSkill;

// An ally's skill in battle.
class ColleagueSkillInfo {
 public:
  explicit ColleagueSkillInfo(std::string_view skill);

  std::string name;
  // What its hits are multiplied by, all of them together.
  double damage = 0;
  int damageCount = 0;
  // Starts when a foe is as near as the second to the ally, and strikes all whose place on the
  // field is at most the first.
  float range = 0;
  float observationRange = 0;
  // Per hit: seconds from the start of the attack, and its share.
  std::vector<float> damageDelay;
  std::vector<float> damageRatio;
  // Seconds, and when it was last used in the game's time.
  float coolTime = 0;
  double lastUseTime = 0;

  RowPtr<DB_ColleagueSkill> Data() const;
  bool IsCoolTime() const;
  void OnSkill();
};
