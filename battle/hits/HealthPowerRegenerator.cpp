/*
 * Heals a share of full health once per interval, sent through SetHealthPower as a Heal hit so
 * that listeners see it like other changes.
 */
#include "battle/hits/HealthPowerRegenerator.h"

#include <algorithm>
#include <cmath>

#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "characters/hero/McBehaviour.h"
#include "engine/core/Time.h"
#include "game/stats/StatusConnector.h"

void HealthPowerRegenerator::Set(std::shared_ptr<HealthInfo> info, float seconds) {
  healthInfo = std::move(info);
  interval = seconds;
}

void HealthPowerRegenerator::OnUpdate() {
  if (!healthInfo || Time::Game() <= lastHpTime + interval) return;
  lastHpTime = Time::Game();
  const double full = healthInfo->maxHealthPower, now = healthInfo->nowHealthPower;
  // Whole points, and no more than is missing: at 990 of 1000 with a rate of 0.015, 15 is cut to
  // 10.
  const double amount =
      std::min(std::floor(full * StatusConnector::GetValue(FinalStatusType::HpRegen)), full - now);
  // Full health, or a share that rounds down to 0, makes no hit, yet the interval has begun anew.
  if (amount <= 0) return;
  const auto breath = std::make_shared<ActionInfo>(McBehaviour::mc.As<IAttackable>(), 0, 1, "");
  breath->SetCritical(DamegeEffectType::Heal);
  breath->IsRegenerate = true;
  healthInfo->SetHealthPower(breath, now + amount, 0);
}
