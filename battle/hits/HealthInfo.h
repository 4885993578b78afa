#pragma once

#include <memory>

#include "engine/core/Event.h"

class ActionInfo;

// The health of one unit during one life. The unit decides what a change looks like and what death
// means.
class HealthInfo {
 public:
  explicit HealthInfo(double fullHealth) : maxHealthPower(fullHealth), nowHealthPower(fullHealth) {}

  double maxHealthPower;
  double nowHealthPower;
  // With the health asked for and the change asked for, which may be more than there was.
  Event<const std::shared_ptr<ActionInfo>&, double, double, float> onNowHealthPowerChanged;
  // Also when a unit that is dead is hit again.
  Event<float> onDead;
  // The moment of game time at which the latest change shows.
  double endDelayTime = 0;

  // The one way in which health changes. The change shows after the delay.
  void SetHealthPower(const std::shared_ptr<ActionInfo>& actionInfo, double value,
                      float delayDuration);

  bool IsDead() const { return nowHealthPower <= 0; }
  // Dead, but nobody can see it yet.
  bool IsDelayedDead() const;
  bool IsFullHealth() const { return maxHealthPower > 0 && nowHealthPower >= maxHealthPower; }
  float NowHealthPowerRate() const {
    return maxHealthPower > 0 ? static_cast<float>(nowHealthPower / maxHealthPower) : 0;
  }
};
