#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoDailyQuest;
class UserInfoDateTimeOffset;
class UserInfoLong;

// Quests, and what they have opened.
struct SavedQuest : SavedPart {
  static constexpr SaveType saveType = SaveType::Quest;
  static SavedQuest& Instance();
  SavedQuest();

  static constexpr const char* firstQuest = "MainQuest1";

  RecordPtr<UserInfoLong> mainQuest;  // the quest's row name and its progress
  RecordList<UserInfoLong> requirements;
  RecordList<UserInfoDailyQuest> dailyQuests;
  RecordPtr<UserInfoDateTimeOffset> lastDailyQuestDate;
  std::vector<std::string> contentOpens;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
