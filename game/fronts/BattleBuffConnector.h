#pragma once

#include "game/fronts/BattleBuffEvent.h"
#include "game/fronts/Connector.h"

class BattleBuffPanel;

// The panel of the battle buffs that is on the screen.
class BattleBuffConnector : public Connector<BattleBuffPanel> {
 public:
  static Ref<BattleBuffPanel> Show();
  static Ref<BattleBuffPanel> Refresh();
  static Ref<BattleBuffPanel> Select(int page);
  static Ref<BattleBuffPanel> Auto();
  static Ref<BattleBuffPanel> SetEvent(BattleBuffCallback onEvent);
  static bool IsOpen();

  static bool IsEmpty();
};
