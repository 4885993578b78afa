#pragma once

#include <vector>

#include "battle/buffs/RouletteEvent.h"
#include "engine/core/Component.h"
#include "tables/layer/RowPtr.h"
#include "ui/hud/buffs/GridFit.h"

class DB_StageCombatEffect;
class UI_RouletteCostItem;
class UI_RouletteItem;

// The panel of the battle slot machine: its slots, and the coins that the player has left.
class Roulette : public Component {
 public:
  std::vector<Ref<UI_RouletteCostItem>> costs;
  std::vector<Ref<UI_RouletteItem>> items;
  Ref<SceneObject> grid;
  std::vector<GridFit> fits;
  FIELDS(costs, items, grid, fits)

  Roulette& Show();
  // No coins, and all slots empty.
  Roulette& Refresh();
  // By their numbers from 0.
  Roulette& AddCoin(int number);
  Roulette& RemoveCoin(int number);
  // The slot spins, and stops at that buff.
  Roulette& Select(int slot, RowPtr<DB_StageCombatEffect> row);
  Roulette& SetEvent(RouletteCallback value);
  bool IsOpen() const;

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void Tell(int slot, RouletteEventType type);

  RouletteCallback onEvent;
};
