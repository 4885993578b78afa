/*
 * Holds three separate record lists for events: counters, quest progress and dated purchases. It
 * declares no constructor, so it sets up no entries of its own.
 */
#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoDailyQuest;
class UserInfoLong;
class UserInfoValueWithDate;

// How the player has done in events.
struct SavedGameEvent : SavedPart {
  static constexpr SaveType saveType = SaveType::GameEvent;
  static SavedGameEvent& Instance();

  RecordList<UserInfoLong> gameEventInfos;
  RecordList<UserInfoDailyQuest> eventQuestInfos;
  RecordList<UserInfoValueWithDate> eventPurchaseInfos;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
