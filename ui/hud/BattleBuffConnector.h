#pragma once

#include "battle/buffs/BattleBuffEvent.h"
#include "game/fronts/Connector.h"

class BattleBuff;

// The panel of the battle buffs that is on the screen.
class BattleBuffConnector : public Connector<BattleBuff> {
 public:
  static Ref<BattleBuff> Show();
  static Ref<BattleBuff> Refresh();
  static Ref<BattleBuff> Select(int page);
  static Ref<BattleBuff> Auto();
  static Ref<BattleBuff> SetEvent(BattleBuffCallback onEvent);
  static bool IsOpen();

  static bool IsEmpty();
};
