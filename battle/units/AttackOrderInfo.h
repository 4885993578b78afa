#pragma once

#include "characters/animation/ActionOrder.h"

// How one attack of a combo is played: how fast, when it hits and when the next one may follow, in
// seconds from its start.
struct AttackOrderInfo {
  explicit AttackOrderInfo(ActionOrder& action) : actionOrder(&action) {}

  ActionOrder* actionOrder;
  float hitTime = 0;
  float attackTotalTime = 0;
  float timeScale = 0;

  // As the figure plays it by itself.
  float defaultHitTime() const { return actionOrder->HitTime(); }
  float defaultAttackTotalTime() const { return actionOrder->Duration(); }
  // The hero's, who attacks the faster the higher his stat is.
  float mcAttackTotalTime() const;

  // So many times as fast as by itself.
  void SetTimeScale(float multiple);
  void SetTimeScaleDefault() { SetTimeScale(1); }
  void SetAttackTotalTime(float seconds) { attackTotalTime = seconds; }
};
