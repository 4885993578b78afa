#pragma once

#include <vector>

#include "framework/saved/RecordPtr.h"
#include "services/events/GameEventInfo.h"

class QuestInfo;

// An event with missions and things to buy. All of it begins anew with each run, what is daily with
// each Korean day.
class MissionEvent : public GameEventInfo {
 public:
  explicit MissionEvent(std::string identifier);

  struct Mission {
    std::string name;
    std::string titleKey;
    std::string requirement;
    int64_t goal;
    bool isDaily;
    Items reward;
  };
  // Both in their order.
  virtual std::vector<Mission> GetMissions() const = 0;
  virtual std::vector<std::string> GetGoods() const = 0;

  // Those that count: none while the event has never been on.
  const RecordList<QuestInfo>& questInfos() const { return quests; }
  RecordPtr<QuestInfo> GetMissionInfo(std::string_view mission) const;
  // Takes the reward of one that is done; empty for any other.
  Items Complete(const std::string& mission);

  void Refresh() override;
  bool CheckAlarm() override;

 protected:
  // A new run has begun: everything can be bought again.
  virtual void ResetShop();
  // What the books say of a mission's reward.
  virtual const char* RewardReason() const = 0;

 private:
  void Follow(const Mission& mission, bool isAnew);
  RecordPtr<QuestInfo> AddQuest(const Mission& mission);
  void OnProgress(QuestInfo& quest);

  RecordList<QuestInfo> quests;
  // From one to the other nothing is due, in UTC ticks.
  int64_t lookedAt = 0;
  int64_t quietUntil = 0;
  bool isResetting = false;
};
