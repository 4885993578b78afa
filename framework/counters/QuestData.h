#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Enum.h"

namespace Orvik {

ENUM(QuestState, None = 0, inProgress = 1, completed = 2, rewardTaken = 3)

// A quest that follows a counter.
class QuestData {
 public:
  QuestData(std::string eventName, int64_t targetCount, int64_t firstCount)
      : eventName(std::move(eventName)), targetCount(targetCount), firstCount(firstCount) {}
  virtual ~QuestData() = default;

  std::string eventName;
  int64_t targetCount;
  // What the counter showed when the quest began.
  int64_t firstCount;
  QuestState state = QuestState::None;

  // Completes a quest in progress whose target is reached.
  void Subscribe(int64_t nowCount) {
    if (state == QuestState::inProgress && nowCount >= targetCount) state = QuestState::completed;
  }
  virtual void Reset() {}
};

}  // namespace Orvik
