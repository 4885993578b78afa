#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Ref.h"
#include "framework/saved/RecordPtr.h"
#include "game/save/SaveType.h"
#include "progression/allies/ColleagueSkillInfo.h"
#include "progression/allies/ColleagueTechTreeData.h"
#include "tables/layer/RowPtr.h"

class DB_Colleague;
class DB_ColleagueSkill;
class UserInfoColleague;

namespace Tandrel {
class StatusInfo;
}

// One ally of the player: its level, its upgrades, and what it has learned.
class ColleagueInfo {
 public:
  ColleagueInfo(RecordPtr<UserInfoColleague> colleague, bool isNew);

  // The saved record: what happens to the ally stands there.
  RecordPtr<UserInfoColleague> colleagueUserInfo;
  // That it raises by being there.
  Ref<Tandrel::StatusInfo> status;
  bool isSkillOpen = false;
  // None until it has learned it.
  RecordPtr<ColleagueSkillInfo> skillInfo;
  RecordList<ColleagueTechTreeInfo> techTree;

  const std::string& identifier() const;
  int64_t level() const;
  int64_t upgrade() const;
  int64_t treePoint() const;
  bool isNew() const;
  RowPtr<DB_Colleague> Data() const;
  RowPtr<DB_ColleagueSkill> SkillData() const;
  std::string techTreeGroup() const;
  // Whether it is the one that fights.
  bool IsEquipped() const;

  // --- Levels and upgrades. ColleagueModel takes their price and calls these ---

  int64_t levelMaxInThisUpgrade() const;
  bool IsEnoughCost() const;
  bool CanLevelUp() const;
  bool CanUpgradeByLevelMax() const;
  bool CanUpgrade() const;
  void LevelUp();
  void Upgrade();

  // --- Tech tree ---

  // None for what it has yet to learn.
  RecordPtr<ColleagueTechTreeInfo> GetTechTreeInfo(std::string_view name) const;
  bool HasTechTree(std::string_view techTreeId) const;
  // Whether the next level of that node is open, and paid for if that counts.
  bool CanTechTreeLevelUp(std::string_view techTreeId, bool isIncludeCost) const;
  // False, and nothing changed, when it cannot be.
  bool TechTreeLevelUp(std::string_view techTreeId);
  // What the nodes learned give to that stat.
  double GetTechTreeStatusValue(std::string_view statusName) const;
  // Forgets all and gives the points back. The price is the caller's to take.
  void ResetTechTree();

  // --- What it gives ---

  double GetStatusValue() const;
  // Pushes all of it to the hero's stats.
  void RefreshStatus();
  void SetOpenSkill();

  void Save(SavePriority priority);
};
