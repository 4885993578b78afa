#pragma once

#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "game/fronts/BattleBuffEvent.h"
#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;

// Where the player picks buffs while he fights: a gauge that fills, and two pages. The first shows
// the four that he holds, the second the three that he may choose from. It decides nothing;
// whatever happens on it is told.
class BattleBuffPanel : public Component {
 public:
  using Effect = RowPtr<DB_StageCombatEffect>;
  // Each with the rank that the player has of it now; 0 for a new one.
  using Effects = std::vector<std::pair<int, Effect>>;

  // As new, with nobody listening.
  virtual BattleBuffPanel& Set() = 0;
  virtual BattleBuffPanel& SetEvent(BattleBuffCallback value) = 0;
  // Shows that page.
  virtual BattleBuffPanel& Select(int page) = 0;
  virtual BattleBuffPanel& Refresh() = 0;
  virtual bool IsOpen() const = 0;

  // --- The four that he holds ---

  virtual BattleBuffPanel& SetSlotPage(const std::vector<Effect>& rows) = 0;
  // The slot reveals what it holds.
  virtual BattleBuffPanel& Play(int slot) = 0;
  // The player is to choose one.
  virtual BattleBuffPanel& SetSlotPageSelectMode() = 0;

  // --- The three to choose from ---

  virtual BattleBuffPanel& SetSelectPage(const Effects& offers, bool isFull) = 0;
  // Others take their places.
  virtual BattleBuffPanel& ResetSelect(const Effects& offers, bool isFull) = 0;
  // How often he has asked for others.
  virtual BattleBuffPanel& SetCount(int resetCount) = 0;
  virtual BattleBuffPanel& SetIndi(bool isOn) = 0;
  // Has the first taken in a moment, if the player lets them be picked for him.
  virtual BattleBuffPanel& Auto() = 0;

  // --- The gauge, from 0 to 1 ---

  virtual BattleBuffPanel& SetGauge(float rate) = 0;
  virtual BattleBuffPanel& AddGague(float rate) = 0;
  virtual BattleBuffPanel& SetMax(bool isMax) = 0;
};
