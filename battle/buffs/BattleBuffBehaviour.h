#pragma once

#include "engine/core/Component.h"

// The buffs that the player picks while he fights: falling foes fill a gauge, and each time it is
// full he is offered three. They last until the stage ends.
class BattleBuffBehaviour : public Component {
 public:
  // How many he has taken in this stage.
  int count = 0;

  // As it stands when a stage begins, and when the fight does.
  BattleBuffBehaviour& Set();
  BattleBuffBehaviour& Show();
  // Takes back what he holds; the first also shows it.
  BattleBuffBehaviour& Refresh();
  BattleBuffBehaviour& End();

  BattleBuffBehaviour& AddGauge(int value);
  BattleBuffBehaviour& SetGauge(int value);
  // A wave is over.
  BattleBuffBehaviour& AddCoin() { return *this; }
  // What a victory pays on top.
  int GetAddGold() const { return 0; }
  // The player lets them be picked for him.
  BattleBuffBehaviour& Auto();

  bool isActive() const { return true; }
  // None of them slows foes, throws them back, or lets the hero dodge.
  bool isSlow() const { return false; }
  bool isKnockBack() const { return false; }
  bool isAvoidance() const { return false; }
};
