#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "framework/counters/QuestSystemSO.h"

namespace Tandrel {

class IndicatorNew;

// The main quests, one after the other, and the daily ones.
class QuestSystemSO : public Orvik::QuestSystemSO {
 public:
  // Empty until the root has set it up.
  static Ref<QuestSystemSO> Instance() { return instance; }

  // The place of the current main quest; 9999 after the last.
  int mainQuestOrder = 0;
  FIELDS()

  // Whoever changes where a pointer should be sets this; they are looked over two frames later, once
  // for all changes.
  bool waitRefresh = false;

  void Set();
  // Reads the current main quest anew and hands it to the counters.
  void SetNowMainQuest();
  // Begins the day for the saved daily quests; the second also puts them in front of the player.
  void InitDailyQuest();
  void SetDailyQuest();
  // Decides which pointers the player sees.
  void RefreshIndisReal();

  // --- What leads a new player: arrows, and what somebody says before one shows ---

  // The arrows, in the town and on the screen.
  Template indiTownPrefab{"IndicatorTown"};
  Template indiUIPrefab{"IndicatorUI"};
  // All that an arrow could point at now.
  std::vector<Ref<IndicatorNew>> indicatorNews;

  void Add(IndicatorNew& target);
  void Remove(IndicatorNew& target);
  // Shows a dialogue that the player has not seen in this run. False when he has; the callback then
  // runs at once, else when it closes.
  bool DialogueOpen(const std::string& identifier, Callback<void()> onComplete);
  bool CheckDailogue(const std::string& identifier) const;
  // These tell whether anything changed.
  bool AddDialogue(const std::string& identifier);
  bool RemoveDialogue(const std::string& identifier);

 private:
  static inline Ref<QuestSystemSO> instance;
  // Seen in this run.
  std::vector<std::string> dialogueList;
};

}  // namespace Tandrel
