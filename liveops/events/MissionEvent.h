#pragma once

#include <vector>

#include "framework/saved/RecordPtr.h"
#include "game/items/Price.h"
#include "liveops/events/GameEventInfo.h"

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
  struct Goods {
    std::string name;
    // Empty for what the store sells.
    Price cost;
    // How often it can be bought in one run.
    int64_t limit;
  };
  // Both in their order.
  virtual std::vector<Mission> GetMissions() const = 0;
  virtual std::vector<Goods> GetGoods() const = 0;

  // Those that count: none while the event has never been on.
  const RecordList<QuestInfo>& questInfos() const { return quests; }
  RecordPtr<QuestInfo> GetMissionInfo(std::string_view mission) const;
  // Takes the reward of one that is done; empty for any other.
  Items Complete(const std::string& mission);

  bool CanPurchase(const std::string& item) const { return !WhyNotPurchase(item); }

  void Refresh() override;
  bool CheckAlarm() override;

 protected:
  // Before each purchase: tells the player why he cannot have it. After it: counts it.
  bool CheckPurchase(const std::string& item);
  void CountPurchase(const std::string& item, std::string_view reason);
  // A new run has begun: everything can be bought again.
  virtual void ResetShop();
  // What the books say of a mission's reward.
  virtual const char* RewardReason() const = 0;

 private:
  // The key of a text, or null when nothing hinders him.
  const char* WhyNotPurchase(const std::string& item) const;
  void Follow(const Mission& mission, bool isAnew);
  RecordPtr<QuestInfo> AddQuest(const Mission& mission);
  void OnProgress(QuestInfo& quest);

  RecordList<QuestInfo> quests;
  // From one to the other nothing is due, in UTC ticks.
  int64_t lookedAt = 0;
  int64_t quietUntil = 0;
  bool isResetting = false;
};
