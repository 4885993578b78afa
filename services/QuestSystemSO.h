#pragma once

#include "framework/counters/QuestSystemSO.h"

namespace Tandrel {

// The main quests, one after the other, and the daily ones.
class QuestSystemSO : public Orvik::QuestSystemSO {
 public:
  // Empty until the root has set it up.
  static Ref<QuestSystemSO> Instance() { return instance; }

  // The place of the current main quest; 9999 after the last.
  int mainQuestOrder = 0;
  FIELDS()

  void Set();
  // Reads the current main quest anew and hands it to the counters.
  void SetNowMainQuest();

 private:
  static inline Ref<QuestSystemSO> instance;
};

}  // namespace Tandrel
