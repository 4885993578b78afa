/*
 * Stores the new health, never below 0, then tells listeners and reports death when nothing is
 * left.
 */
#include "battle/hits/HealthInfo.h"

#include "battle/hits/ActionInfo.h"
#include "engine/core/Time.h"

void HealthInfo::SetHealthPower(const std::shared_ptr<ActionInfo>& actionInfo, double value,
                                float delayDuration) {
  endDelayTime = Time::Game() + delayDuration;
  // With 30 health and a value of -20, listeners hear -20 and a change of -50, while 0 is stored.
  const double change = value - nowHealthPower;
  nowHealthPower = value > 0 ? value : 0;
  onNowHealthPowerChanged(actionInfo, value, change, delayDuration);
  // Refilled before the death check, so a hit that revives does not raise onDead.
  if (actionInfo && actionInfo->IsCheatRevive) nowHealthPower = maxHealthPower;
  if (IsDead()) onDead(delayDuration);
}

bool HealthInfo::IsDelayedDead() const { return IsDead() && endDelayTime > Time::Game(); }
