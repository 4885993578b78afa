#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "framework/saved/RecordPtr.h"
#include "liveops/events/GameEvent_Attendance.h"
#include "liveops/events/GameEvent_Connect.h"
#include "liveops/events/GameEvent_MissionShop.h"
#include "liveops/events/GameEvent_Rush.h"

class DB_EventAttendance;
class DB_EventConnnect;
class DB_EventMissionShopMission;
class DB_EventMissionShopShop;
class DB_EventRush;
class DB_EventRushShop;
class DB_EventView;
class UserInfoValueWithDate;

// The events that run for a time, for screens.
class GameEventModel {
 public:
  template <class T>
  using Rows = std::vector<RowPtr<T>>;

  // --- The events themselves: null when there is none, and perhaps off ---

  static GameEventInfo* GetInfo(std::string_view identifier);
  static GameEventInfo* GetInfo(EventType type);
  static bool IsOn(EventType type);
  static GameEvent_Attendance* GetAttendanceInfo(std::string_view identifier);
  static GameEvent_Connect* GetConnectInfo();
  static GameEvent_MissionShop* GetMissionShopInfo();
  static GameEvent_Rush* GetRushInfo();
  // The boards that run, in their order.
  static std::vector<GameEvent_Attendance*> GetAttendanceInfoList();
  // The board that the side menu leads to: it never ends.
  static constexpr const char* everlasting = "Event2";
  // The first that ends one day, and has something left.
  static GameEvent_Attendance* GetAttendanceInfoNormalType();
  // Opens every board that has a gift today, one after the other, whenever nothing else is open. A
  // newcomer has his first fight before that.
  static void DailyAttendence(Callback<void()> onComplete = {});

  // --- What belongs to a group, in its order ---

  static Rows<DB_EventAttendance> GetAttendanceList(std::string_view group);
  static Rows<DB_EventConnnect> GetConnectList(std::string_view group);
  static Rows<DB_EventMissionShopMission> GetMissionShopMissionList(std::string_view group);
  static Rows<DB_EventMissionShopShop> GetMissionShopShopList(std::string_view group);
  static Rows<DB_EventRush> GetRushQuestList(std::string_view group);
  static Rows<DB_EventRushShop> GetRushPackageList(std::string_view group);
  static RowPtr<DB_EventMissionShopMission> GetMissionShopMission(std::string_view mission);
  static RowPtr<DB_EventMissionShopShop> GetMissionShopShop(std::string_view item);
  static RowPtr<DB_EventRush> GetRushQuest(std::string_view quest);
  static RowPtr<DB_EventRushShop> GetRushPackage(std::string_view package);
  // A step of any of them.
  static RowPtr<DB_EventView> GetView(std::string_view name);

  // How often it was bought in this run.
  static RecordPtr<UserInfoValueWithDate> GetPurchaseInfo(std::string_view item);
};
