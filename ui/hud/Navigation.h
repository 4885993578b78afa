#pragma once

#include <vector>

#include "ui/kit/panels/BaseNavigationPanel.h"

// The HUD of a scene: the panels that stay on the screen around the field. It hears what the player
// taps on them and has it done (NavigationEvent). NavigationConnector is how others reach it.
//
//   <Navigation anchor="fill">
//     <Use template="StagePanel" id="StageInfo"/>     at its place among the NavigationPanels
//     <BuffADPanel id="panels"/>                      one that nobody asks for by its place
//
// A scene leaves out what it does not show. Panels that are switched off when the scene starts stay
// without a listener, but for those that show themselves.
class Navigation : public Component {
 public:
  Maybe<BaseNavigationPanel> DisplayBoardPanel, Currency, OfflineReward, MenuPanel, Build,
      MainQuest, FieldProduct, BattleGate, LevelUpAlarm, Event_Connect, SurprisePackage,
      FirstPurchase, Event_GoldRush, Event_MissionShop, DailyQuest, StageInfo, Profile, Attendance,
      ADRemove, IAP;
  // Where those stand that give way to an open page of the menu.
  Maybe<SceneObject> low;
  // After the creation hook, all of them: first those above, by their places.
  std::vector<Maybe<BaseNavigationPanel>> panels;
  FIELDS(DisplayBoardPanel, Currency, OfflineReward, MenuPanel, Build, MainQuest, FieldProduct,
         BattleGate, LevelUpAlarm, Event_Connect, SurprisePackage, FirstPurchase, Event_GoldRush,
         Event_MissionShop, DailyQuest, StageInfo, Profile, Attendance, ADRemove, IAP, low, panels)

  Navigation& Set();
  // Those that can be seen, and the ones that show themselves when they have something to show.
  Navigation& Refresh();
  Navigation& RefreshAlarm();
  Navigation& HideAll();
  Navigation& GiveWay(bool isPageOpen);

  // One of them, seen or not. Without a number, the side menu.
  Navigation& Refresh(int panel);
  Navigation& Select(int panel);
  Navigation& Select();
  Navigation& Hide(int panel);
  Navigation& Hide();
  // Whether the side menu is open.
  bool IsOpen() const;

  void OnEvent(const NavigationEventDataPtr& data, NavigationEventType type);

 protected:
  void OnCreate() override;
  void OnStart() override { Set(); }

 private:
  // Empty where the scene has none.
  Ref<BaseNavigationPanel> At(int panel) const;
};
