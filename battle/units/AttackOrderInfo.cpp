/*
 * Derives the timing of one attack from its speed.
 */
#include "battle/units/AttackOrderInfo.h"

#include "game/stats/StatusConnector.h"

float AttackOrderInfo::mcAttackTotalTime() const {
  // A stat of 0 or below counts as 1, which avoids dividing by zero.
  const double speed = StatusConnector::GetValue(FinalStatusType::AttackSpeed);
  return attackTotalTime / static_cast<float>(speed > 0 ? speed : 1);
}

void AttackOrderInfo::SetTimeScale(float multiple) {
  // Playing twice as fast halves the hit time: 0.6 s becomes 0.3 s. The total time is set
  // separately.
  timeScale = actionOrder->defaultTimeScale * multiple;
  hitTime = defaultHitTime() / multiple;
}
