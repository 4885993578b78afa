#pragma once

#include "engine/core/Enum.h"
#include "game/fronts/Connector.h"

class BottomMenu;

// What a page of the store can be opened at.
ENUM(BottomFocusType, None = -1, RubyShop = 0, DailyShop = 1, SpecialShop = 2, CostumeShop = 3,
     End = 4)

// The menu at the foot of the screen, for everybody.
class BottomConnector : public Connector<BottomMenu> {
 public:
  // A main page (hero, inventory, colleague, adventure, store), its tab, and the tab in that.
  static Ref<BottomMenu> Select(int mainTab, int SubTab01 = 0, int SubTab02 = 0);
  // To the main page from which he went into a battle.
  static Ref<BottomMenu> ComeBack(int mainTab);
  static Ref<BottomMenu> Hide();
  static Ref<BottomMenu> Focusing(BottomFocusType type);
  static Ref<BottomMenu> Refresh();
  static Ref<BottomMenu> RefreshAlarm();
  static Ref<BottomMenu> RefreshAlarm(int) { return RefreshAlarm(); }
  static bool IsOpen();
  static bool IsStoreOpen();
  static bool IsAdventureOpen();

  static bool IsEmpty();
};
