#pragma once

#include "engine/core/Enum.h"
#include "game/fronts/Connector.h"

class BasePopup;
class Navigation;

// The places of the HUD's panels.
ENUM(NavigationPanel, None = -1, DisplayBoardPanel = 0, Currency = 1, OfflineReward = 2,
     MenuPanel = 3, Build = 4, MainQuest = 5, FieldProduct = 6, BattleGate = 7, LevelUpAlarm = 8,
     Event_Connect = 9, SurprisePackage = 10, FirstPurchase = 11, Event_GoldRush = 12,
     Event_MissionShop = 13, DailyQuest = 14, StageInfo = 15, Profile = 16, Attendance = 17,
     ADRemove = 18, IAP = 19, End = 20)

// The HUD of the current scene, for everybody. Without one, nothing happens.
class NavigationConnector : public Connector<Navigation> {
 public:
  static Ref<Navigation> Refresh();
  static Ref<Navigation> Refresh(NavigationPanel panel) { return Refresh(static_cast<int>(panel)); }
  static Ref<Navigation> Refresh(int panel);
  static Ref<Navigation> Select(NavigationPanel panel) { return Select(static_cast<int>(panel)); }
  static Ref<Navigation> Select(int panel);
  // The side menu.
  static Ref<Navigation> Hide();
  // Until that popup has gone, when it was open.
  static void HideWhile(BasePopup& popup);
  static Ref<Navigation> Hide(NavigationPanel panel) { return Hide(static_cast<int>(panel)); }
  static Ref<Navigation> Hide(int panel);
  static Ref<Navigation> HideAll();
  // What a page of the menu would cover goes while it is open.
  static Ref<Navigation> GiveWay(bool isPageOpen);
  // Whether the side menu is open.
  static bool IsOpen();

  static bool IsEmpty() { return !controller; }
};
