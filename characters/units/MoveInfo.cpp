#include "characters/units/MoveInfo.h"

#include <algorithm>

#include "engine/core/Time.h"
#include "game/root/GameConfig.h"
#include "game/stats/StatusConnector.h"
#include "tables/common/DB_DataCommon.h"

void MoveInfo::SetSpeed(float multiplier) {
  moveSpeed = DB_DataCommon::Need<"MainCharacterMoveSpeedBase">().value() * multiplier;
}

void McMoveInfo::SetSpeed(float multiplier) {
  const auto& config = *GameConfig::Instance();
  MoveInfo::SetSpeed(multiplier);
  resetSpeedTime = config.moveResetTime;
  minMoveSpeed = moveSpeed * config.minMoveSpeedMultiplier;
  maxMoveChargeTime = config.maxMoveChargeTime;
}

float McMoveInfo::NowMoveSpeed() {
  const double now = Time::Game();
  if (now > lastMoveTime + resetSpeedTime) moveStartTime = now;
  lastMoveTime = now;
  const float full =
      moveSpeed * static_cast<float>(StatusConnector::GetValue(FinalStatusType::MoveSpeed));
  const double run = now - moveStartTime;
  if (run >= maxMoveChargeTime) return full;
  return minMoveSpeed + (full - minMoveSpeed) * static_cast<float>(run / maxMoveChargeTime);
}
