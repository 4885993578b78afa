#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Event.h"
#include "framework/saved/RecordPtr.h"
#include "game/counters/E_Requirement.h"
#include "tables/common/RequirementType.h"
#include "tables/layer/RowPtr.h"

class DB_DataRequirement;
class LimitationInfo;
class QuestInfo;
class UserInfoLong;

// Counts one thing that the player does, for the quests and gates that follow it:
//
//   RequirementItemSO::Get(E_Requirement::MonsterKillCount)->LogValue(1);
//
// It is named after its member of E_Requirement.
class RequirementItemSO : public DataAsset {
 public:
  // Empty, with an error in the log, when the game counts no such thing.
  static Ref<RequirementItemSO> Get(E_Requirement requirement);
  // Empty when there is none of that name.
  static Ref<RequirementItemSO> Get(std::string_view name);

  RequirementType type = RequirementType::Count;
  RowPtr<DB_DataRequirement> data;
  E_Requirement enumType = E_Requirement::NONE;
  // The saved total, of those that accumulate.
  RecordPtr<UserInfoLong> nowInfo;
  // Whether the current main quest follows it.
  bool isMainQuest = false;
  RecordList<QuestInfo> subscribedQuest;
  RecordList<LimitationInfo> contentOpenWaitList;
  // After every report.
  Event<RequirementItemSO&> OnValueChange;
  FIELDS()

  void Set();
  // The player has done it: so many times, or so much of it. Those that follow a goal read how far
  // the player has come, whatever the value.
  void LogValue(int64_t value);
  int64_t GetNowValueForGoal() const;
  int64_t accumulateValue() const;

  // Of quests of the same name the first stays.
  void AddQuest(const RecordPtr<QuestInfo>& quest);
  // Gives up the main quest before, and takes this one if it follows the counter.
  bool SetMainQuestInfo(std::string_view requirementName, const RecordPtr<QuestInfo>& quest);
  void CheckWaitList(int64_t value);
  // Opens those that the player has reached by now. Nobody else hears of it, and nothing is saved.
  void RefreshWaitList();
  void Save();

 private:
  // Quests and gates that follow it go on.
  RequirementType TypeWithoutRow() const;
  void RefreshMainQuest();

  bool isRefreshing = false;
};
