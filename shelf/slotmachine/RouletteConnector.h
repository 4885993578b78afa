/*
 * Offers the panel's commands as static calls, which return a Ref to the panel instead of the
 * reference that Roulette's own methods give.
 */
#pragma once

#include "battle/buffs/RouletteEvent.h"
#include "game/fronts/Connector.h"
#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;
class Roulette;

// The roulette that is on the screen.
class RouletteConnector : public Connector<Roulette> {
 public:
  static Ref<Roulette> Show();
  static Ref<Roulette> Refresh();
  static Ref<Roulette> AddCoin(int number);
  static Ref<Roulette> RemoveCoin(int number);
  static Ref<Roulette> Select(int slot, RowPtr<DB_StageCombatEffect> row);
  static Ref<Roulette> SetEvent(RouletteCallback onEvent);
  // False both for a hidden panel and for none.
  static bool IsOpen();

  static bool IsEmpty();
};
