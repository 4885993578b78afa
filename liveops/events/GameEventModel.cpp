#include "liveops/events/GameEventModel.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/core/Wait.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedGameEvent.h"
#include "game/scenes/SceneLoader.h"
#include "liveops/events/GameEventSystem.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventAttendance.h"
#include "tables/events/DB_EventConnnect.h"
#include "tables/events/DB_EventMissionShopMission.h"
#include "tables/events/DB_EventMissionShopShop.h"
#include "tables/events/DB_EventRush.h"
#include "tables/events/DB_EventRushShop.h"

namespace {

template <class T, class Key>
GameEventModel::Rows<T> RowsOf(std::string_view group, Key key) {
  return T::FindEntities([=](const T& row) { return row.eventGroup() == group; },
                         [=](const T& a, const T& b) { return (a.*key)() < (b.*key)(); });
}

template <class T>
T* As(GameEventInfo* event) {
  return dynamic_cast<T*>(event);
}

bool HasEverFought() {
  return StageModel::GetHighestStageLevel() > 0 ||
         RequirementItemSO::Get(E_Requirement::MonsterKill)->accumulateValue() > 0;
}

// What the night has earned comes before the day's gifts.
bool HasRoomForGifts() {
  return !Tandrel::GameManager::Instance().hasSlept && PopupConnector::HasRoomAtHome();
}

Task<> ShowBoards(Callback<void()> onComplete) {
  for (GameEvent_Attendance* board : GameEventModel::GetAttendanceInfoList()) {
    while (!HasRoomForGifts()) co_await NextFrame();
    if (board->CanReward()) ShortcutModel::Move(ShortcutType::Attendance, board->identifier, {});
    co_await NextFrame();
  }
  while (!PopupConnector::HasRoomAtHome()) co_await NextFrame();
  onComplete();
}

}  // namespace

GameEventInfo* GameEventModel::GetInfo(std::string_view identifier) {
  return Tandrel::GameManager::Instance().gameEventSystem->GetInfo(identifier);
}
GameEventInfo* GameEventModel::GetInfo(EventType type) {
  return Tandrel::GameManager::Instance().gameEventSystem->GetInfo(type);
}
bool GameEventModel::IsOn(EventType type) {
  const GameEventInfo* event = GetInfo(type);
  return event && event->isOn();
}
GameEvent_Attendance* GameEventModel::GetAttendanceInfo(std::string_view identifier) {
  return As<GameEvent_Attendance>(GetInfo(identifier));
}
GameEvent_Connect* GameEventModel::GetConnectInfo() {
  return As<GameEvent_Connect>(GetInfo(EventType::Connect));
}
GameEvent_MissionShop* GameEventModel::GetMissionShopInfo() {
  return As<GameEvent_MissionShop>(GetInfo(EventType::MissionShop));
}
GameEvent_Rush* GameEventModel::GetRushInfo() {
  return As<GameEvent_Rush>(GetInfo(EventType::EventRush));
}

std::vector<GameEvent_Attendance*> GameEventModel::GetAttendanceInfoList() {
  std::vector<GameEvent_Attendance*> boards;
  const auto rows = DB_Event::FindEntities(
      [](const auto& row) { return row.eventType() == EventType::Attendance; },
      [](const auto& a, const auto& b) { return a.showAttendace() < b.showAttendace(); });
  for (const auto& row : rows)
    if (const auto board = GetAttendanceInfo(row->name()); board && board->isOn())
      boards.push_back(board);
  return boards;
}

GameEvent_Attendance* GameEventModel::GetAttendanceInfoNormalType() {
  const auto boards = GetAttendanceInfoList();
  const auto found = std::ranges::find_if(
      boards, [](const auto* board) { return !board->isInfinity() && !board->IsOver(); });
  return found == boards.end() ? nullptr : *found;
}

void GameEventModel::DailyAttendence(Callback<void()> onComplete) {
  if (!HasEverFought()) return onComplete();
  ShowBoards(std::move(onComplete)).Forget();
}

GameEventModel::Rows<DB_EventAttendance> GameEventModel::GetAttendanceList(std::string_view group) {
  return RowsOf<DB_EventAttendance>(group, &DB_EventAttendance::order);
}
GameEventModel::Rows<DB_EventConnnect> GameEventModel::GetConnectList(std::string_view group) {
  return RowsOf<DB_EventConnnect>(group, &DB_EventConnnect::step);
}
GameEventModel::Rows<DB_EventMissionShopMission> GameEventModel::GetMissionShopMissionList(
    std::string_view group) {
  return RowsOf<DB_EventMissionShopMission>(group, &DB_EventMissionShopMission::order);
}
GameEventModel::Rows<DB_EventMissionShopShop> GameEventModel::GetMissionShopShopList(
    std::string_view group) {
  return RowsOf<DB_EventMissionShopShop>(group, &DB_EventMissionShopShop::order);
}
GameEventModel::Rows<DB_EventRush> GameEventModel::GetRushQuestList(std::string_view group) {
  return RowsOf<DB_EventRush>(group, &DB_EventRush::order);
}
GameEventModel::Rows<DB_EventRushShop> GameEventModel::GetRushPackageList(std::string_view group) {
  return RowsOf<DB_EventRushShop>(group, &DB_EventRushShop::order);
}

RowPtr<DB_EventMissionShopMission> GameEventModel::GetMissionShopMission(std::string_view mission) {
  return DB_EventMissionShopMission::GetEntity(mission);
}
RowPtr<DB_EventMissionShopShop> GameEventModel::GetMissionShopShop(std::string_view item) {
  return DB_EventMissionShopShop::GetEntity(item);
}
RowPtr<DB_EventRush> GameEventModel::GetRushQuest(std::string_view quest) {
  return DB_EventRush::GetEntity(quest);
}
RowPtr<DB_EventRushShop> GameEventModel::GetRushPackage(std::string_view package) {
  return DB_EventRushShop::GetEntity(package);
}
RowPtr<DB_EventView> GameEventModel::GetView(std::string_view name) {
  return View<DB_EventView>::Find(name);
}

RecordPtr<UserInfoValueWithDate> GameEventModel::GetPurchaseInfo(std::string_view item) {
  return FindOrAddRecord(SavedGameEvent::Instance().eventPurchaseInfos, item);
}
