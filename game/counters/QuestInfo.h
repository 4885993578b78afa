#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Event.h"
#include "framework/counters/QuestSeries.h"
#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class DB_QuestView;
class UserInfoDailyQuest;
class UserInfoLong;

// How far the player has come with one quest. Its value is that of the saved record.
class QuestInfo {
 public:
  using Changed = Event<QuestInfo&>;

  std::string name;
  RowPtr<DB_QuestView> questData;
  Orvik::QuestType type = Orvik::QuestType::main;
  Orvik::QuestState state = Orvik::QuestState::inProgress;
  // The counter that it follows, and how much it asks for.
  std::string requirement;
  int64_t goal = 0;
  // A main quest has the first, every other quest the second.
  RecordPtr<UserInfoLong> userInfoMain;
  RecordPtr<UserInfoDailyQuest> userInfoDailyQuest;
  Changed onValueChange;

  RecordPtr<UserInfoLong> nowInfo() const;
  int64_t value() const;
  void SetValueSilently(int64_t value);
  // Whether the reward was doubled by an ad. Not for main quests.
  bool isViewAd() const;
  void SetViewAd(bool isViewAd);

  // From the beginning.
  void Init();
  void SetValue(int64_t value);
  void AddValue(int64_t amount);
  // What its counter shows by now, where that counts for the quest.
  void SetNowValue();
  void Save();

  void SubscribeChangeAction(const Changed::Listener& listener) { onValueChange += listener; }
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChange -= listener; }
};
