#include "liveops/events/GameEventSystem.h"

#include <algorithm>

#include "game/fronts/NavigationConnector.h"
#include "game/scenes/LoadingManager.h"
#include "game/scenes/SceneLoader.h"
#include "game/server/FirebaseEventInfoData.h"
#include "game/server/FirebaseManager.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/events/GameEvent_Attendance.h"
#include "liveops/events/GameEvent_Connect.h"
#include "liveops/events/GameEvent_MissionShop.h"
#include "liveops/events/GameEvent_Rush.h"
#include "server/EventCalendar.h"
#include "tables/events/DB_Event.h"

void GameEventSystem::RefreshInfo() {
  const auto told = FirebaseManager::Instance().eventInfo;
  if (!told) return;
  for (const auto& event : eventList)
    if (std::ranges::find(told->eventlist, event->identifier, &FResult_EventItem::e_idx) ==
        told->eventlist.end())
      event->Set({}, {});
  for (const FResult_EventItem& item : told->eventlist) {
    const auto start = item.startDate(), end = item.endDate();
    // What this game does not know, or cannot read, it leaves out.
    if (start && end && DB_Event::GetEntity(item.e_idx)) AddInfo(item.e_idx).Set(*start, *end);
  }
  NavigationConnector::Refresh();
}

void GameEventSystem::RefreshEvent() {
  if (!FirebaseManager::Instance().eventInfo) return;
  RefreshInfo();
  const bool isSignedIn = !FirebaseManager::Instance().GetUserId().empty();
  if (isSignedIn && FirebaseEventInfoData::isRefreshOn())
    FirebaseManager::Instance().fun_getEventList(
        {this, [](GameEventSystem& self, const FReuslt_GetEventList&) { self.RefreshInfo(); }});
}

void GameEventSystem::DailyRefresh() {
  for (const auto& event : eventList) event->Refresh();
  if (SceneLoader::NowScene() == SceneType::FieldTest) GameEventModel::DailyAttendence();
}

void GameEventSystem::FollowCalendar() {
  std::vector<FResult_EventItem> events;
  for (const EventRun& run : EventCalendar::At(DateTimeUtil::Now()))
    events.push_back({run.id, run.start, run.end, run.picture, 0});
  const auto told = std::make_shared<FirebaseEventInfoData>();
  told->Set(std::move(events));
  FirebaseManager::Instance().eventInfo = told;
  RefreshInfo();
}

void GameEventSystem::ReceiveEventInfo() {
  LoadingManager::Instance().Show(false);
  const auto take = [](GameEventSystem& self, const FReuslt_GetEventList&) {
    LoadingManager::Instance().Hide();
    self.RefreshInfo();
  };
  FirebaseManager::Instance().fun_getEventList({this, take},
                                               [] { LoadingManager::Instance().Hide(); });
}

GameEventInfo& GameEventSystem::AddInfo(const std::string& identifier) {
  if (GameEventInfo* known = GetInfo(identifier)) return *known;
  const auto add = [&](auto event) -> GameEventInfo& {
    return *eventList.emplace_back(std::move(event));
  };
  switch (DB_Event::GetEntity(identifier)->eventType()) {
    case EventType::Attendance:
      return add(std::make_unique<GameEvent_Attendance>(identifier));
    case EventType::Connect:
      return add(std::make_unique<GameEvent_Connect>(identifier));
    case EventType::MissionShop:
      return add(std::make_unique<GameEvent_MissionShop>(identifier));
    case EventType::EventRush:
      return add(std::make_unique<GameEvent_Rush>(identifier));
    default:
      return add(std::make_unique<GameEventInfo>(identifier));
  }
}

GameEventInfo* GameEventSystem::GetInfo(std::string_view identifier) const {
  const auto found = std::ranges::find_if(
      eventList, [&](const auto& event) { return event->identifier == identifier; });
  return found == eventList.end() ? nullptr : found->get();
}

GameEventInfo* GameEventSystem::GetInfo(EventType type) const {
  GameEventInfo* first = nullptr;
  for (const auto& event : eventList) {
    if (event->type() != type) continue;
    if (event->isOn()) return event.get();
    if (!first) first = event.get();
  }
  return first;
}
