/*
 * Runs a gauge in two layers: AddGauge() moves the back at once and schedules Complete(), which
 * brings the front up and reports to onEvent. gaugeValue holds the target between the two, and
 * isPlay tells that a Complete() is pending.
 */
#include "ui/hud/buffs/BattleBuff_Gauge.h"

#include <algorithm>

#include "battle/buffs/BattleBuffModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/ui/Image.h"
#include "framework/time/ScheduleSystem.h"
#include "game/text/NumberDisplay.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(BattleBuff_Gauge)

using Orvik::ScheduleSystem;

namespace {

// Until the front has followed, in seconds of game time.
constexpr double followTime = 0.3;

}  // namespace

BattleBuff_Gauge& BattleBuff_Gauge::Set() {
  isPlay = false;
  onEvent = nullptr;
  // A Complete() left from before would otherwise still fire and move the front of the fresh
  // gauge.
  ScheduleSystem::Instance().RemoveSheduleInGame({this, &BattleBuff_Gauge::Complete});
  SetMax(false);
  return SetGauge(Tandrel::NumberDisplay::GetFloat(BattleBuffModel::GetBattleBuffStartCost(),
                                                   BattleBuffModel::GetBattleBuffNeedCost()));
}

BattleBuff_Gauge& BattleBuff_Gauge::SetEvent(BattleBuffCallback value) {
  onEvent = std::move(value);
  return *this;
}

BattleBuff_Gauge& BattleBuff_Gauge::SetGauge(float rate) {
  gaugeValue = gaugeBase->fill = gauge->fill = rate;
  return *this;
}

BattleBuff_Gauge& BattleBuff_Gauge::AddGauge(float rate) {
  if (gaugeValue >= 1) return *this;
  gaugeBase->fill = rate;
  // Capped for the test above and for Complete(): a rate of 1.3 counts as 1.
  gaugeValue = std::min(rate, 1.f);
  // Gains during the wait only move the target; the pending Complete() reads the latest.
  if (std::exchange(isPlay, true)) return *this;
  animPlayer->PlayTrigger("show");
  ScheduleSystem::Instance().AddScheduleInGame(Time::Game() + followTime,
                                               {this, &BattleBuff_Gauge::Complete});
  return *this;
}

void BattleBuff_Gauge::Complete() {
  animPlayer->PlayTrigger("hide");
  gauge->fill = gaugeValue;
  isPlay = false;
  const auto data = std::make_shared<BattleBuffEventData>();
  // Cuts to a whole number: 1 when full, 0 for anything less, such as 0.99.
  data->value = static_cast<int>(gaugeValue);
  onEvent(data, BattleBuffEventType::Complete);
}

BattleBuff_Gauge& BattleBuff_Gauge::SetMax(bool isMax) {
  maxLabel->SetActive(isMax);
  icon->SetActive(!isMax);
  return isMax ? SetGauge(0) : *this;
}
