#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/OrderedMap.h"
#include "framework/counters/QuestSeries.h"
#include "framework/saved/RecordPtr.h"
#include "game/counters/QuestInfo.h"
#include "tables/layer/RowPtr.h"

class DB_QuestDaily;
class DB_QuestIndicator;
class DB_QuestMain;

// The player's quests, for screens.
class QuestModel {
 public:
  // --- What quests there are ---

  static RowPtr<DB_QuestMain> GetMain(std::string_view identifier);
  static RowPtr<DB_QuestMain> GetMain(int index);
  static RowPtr<DB_QuestDaily> GetDaily(std::string_view identifier);
  static RowPtr<DB_QuestDaily> GetDaily(int index);
  static std::vector<RowPtr<DB_QuestDaily>> GetDailyList();
  // Where an arrow points at that step.
  static RowPtr<DB_QuestIndicator> GetIndicator(std::string_view gruop, int step);

  // --- How far the player is ---

  static RecordPtr<QuestInfo> GetMainInfo();
  // The place of the current main quest; 9999 after the last.
  static int64_t GetMainQuestLevel();
  // None when there is no such quest today.
  static RecordPtr<QuestInfo> GetDailyInfo(std::string_view identifier);
  static const RecordList<QuestInfo>& GetDailyInfoList();
  // Whether a daily quest can be claimed without an ad.
  static bool CheckDailyQuestGetAvailableReward();

  // Looks how far the main quest is by now, for what no counter tells it.
  static void RefreshMain();

  // --- Claiming ---

  // The callback runs when the reward is paid, the second with all that was.
  static void DailyQuestComplete(std::string_view identifier, const Callback<void()>& onComplete);
  static void DailyQuestAllComplete(const Callback<void(const OrderedMap<int64_t>&)>& onComplete);

  // --- Listening ---

  static void SubscribeMain(const Callback<void()>& action);
  static void UnSubscribeMain(const Callback<void()>& action);
  // Only daily quests are listened to by name.
  using Listener = QuestInfo::Changed::Listener;
  static void Subscribe(Orvik::QuestType type, std::string_view identifier, const Listener& action);
  static void UnSubscribe(Orvik::QuestType type, std::string_view identifier,
                          const Listener& action);
  static void SubscribeDaily(std::string_view identifier, const Listener& action);
  static void UnSubscribeDaily(std::string_view identifier, const Listener& action);
  // To all daily quests that are under way and need no ad.
  static void AllReceiveSubscribe(const Listener& action);
  static void AllReceiveUnSubscribe(const Listener& action);
};
