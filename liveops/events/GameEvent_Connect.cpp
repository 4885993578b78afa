/*
 * Counts minutes while the event is on and pays the gifts whose summed minutes are reached. A
 * schedule calls UpdateMinute, which raises "_Minute", and GetReward moves "_Step" past what was
 * fetched. Refresh sets both back when a new day is due, so it has to run before counting and
 * before paying.
 */
#include "liveops/events/GameEvent_Connect.h"

#include <algorithm>

#include "framework/time/Renewal.h"
#include "framework/time/ScheduleSystem.h"
#include "game/save/parts/SavedPart.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventConnnect.h"

GameEvent_Connect::GameEvent_Connect(std::string identifier)
    : GameEventInfo(std::move(identifier)) {
  Orvik::ScheduleSystem::Instance().AddSchedule(DateTimeUtil::Now() + Duration::OfMinutes(1),
                                                {this, &GameEvent_Connect::UpdateMinute}, 60);
}

int64_t GameEvent_Connect::Step() const { return std::max<int64_t>(1, Saved("_Step")); }

void GameEvent_Connect::Refresh() {
  if (!isOn() || !Renewal::IsDue(Period::Day, LastDate())) return;
  Save("_Minute", 0);
  Save("_Step", 1);
  StampDate();
}

void GameEvent_Connect::UpdateMinute() {
  if (!isOn()) return;
  // In the other order the first minute of a new day would be wiped by the reset.
  Refresh();
  Save("_Minute", Minutes() + 1);
  onMinute();
}

int GameEvent_Connect::CanReward() const {
  if (!isOn()) return 0;
  int64_t needed = 0;
  int reached = 0;
  for (const auto& gift : GameEventModel::GetConnectList(data()->eventGroup())) {
    // The times add up along the list: gifts of 5 and 10 minutes need 5 and 15, so 12 minutes
    // reach the first, and ReserveTime gives 3.
    needed += gift->timeMinute();
    if (Minutes() < needed) break;
    reached = gift->step();
  }
  return reached;
}

int64_t GameEvent_Connect::ReserveTime() const {
  int64_t needed = 0;
  for (const auto& gift : GameEventModel::GetConnectList(data()->eventGroup()))
    if ((needed += gift->timeMinute()) > Minutes()) return needed - Minutes();
  return 0;
}

GameEventInfo::Items GameEvent_Connect::GetReward() {
  Refresh();
  Items result;
  const int reached = CanReward();
  for (const auto& gift : GameEventModel::GetConnectList(data()->eventGroup())) {
    // Step() moves on with each gift paid, so several that are reached are paid in one call, and
    // none of them twice.
    if (gift->step() < Step() || gift->step() > reached) continue;
    Save("_Step", gift->step() + 1);
    Pay(gift->reward(), gift->step() + 1, result);
  }
  if (!result.empty()) SavedPart::SaveToServer(SaveType::GameEvent, SavePriority::Now);
  return result;
}
