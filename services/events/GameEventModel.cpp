#include "services/events/GameEventModel.h"

#include "engine/core/Log.h"

void GameEventModel::DailyAttendence(const Callback<void()>& onComplete) {
  NotBuiltYet("GameEventModel::DailyAttendence");
  onComplete();
}
