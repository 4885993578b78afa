#pragma once

#include <array>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "battle/buffs/HeldBuff.h"
#include "engine/core/Component.h"
#include "game/fronts/BattleBuffEvent.h"

class BattleBuffPanel;
class NormalStage;

// The buffs that the player picks while he fights. Falling foes fill a gauge, and each time it is
// full he is offered three: new ones, or more of those that he has. He holds up to four, until the
// stage ends.
class BattleBuffBehaviour : public Component {
 public:
  using Effect = RowPtr<DB_StageCombatEffect>;
  // Each with the rank that the player has of it now; 0 for a new one.
  using Offers = std::vector<std::pair<int, Effect>>;

  // The one on the screen when not set.
  Ref<BattleBuffPanel> buffPanel;
  FIELDS(buffPanel)

  // How many he has taken in this stage.
  int count = 0;

  // --- The battle's calls ---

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

  // --- What others ask ---

  bool isPlay() const { return isPicking; }
  bool isActive() const { return true; }
  // None of them slows foes, throws them back, or lets the hero dodge.
  bool isSlow() const { return false; }
  bool isKnockBack() const { return false; }
  bool isAvoidance() const { return false; }
  // From 0 to 1.
  float gaugePer() const;

  // --- The pick ---

  // Three, or as many as there are.
  Offers GetSelectItem() const;
  // An empty one empties the slot.
  void SetBuff(int slot, const Effect& row);
  const std::array<HeldBuff, 4>& Buffs() const { return buffs; }
  void OnEvent(const std::shared_ptr<BattleBuffEventData>& data, BattleBuffEventType type);

 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  void Init();
  void SetUI();
  void Empty();
  void ShowSlots();
  bool IsFull() const;
  // Every slot holds the best that there is of its kind.
  bool IsMax() const;

  // False when it is not time for one.
  bool OpenOffer();
  void Take(const std::string& name);
  void Place(int slot);
  void Reroll();

  // Null but in the stage that teaches the pick.
  static NormalStage* Lesson();
  void Teach();
  void GoOnAfterDialogue();

  std::array<HeldBuff, 4> buffs;
  Offers selectBuffs;
  // Taken, while the player chooses a slot for it.
  Effect selectBuff;
  int nowValue = 0;
  int resetCount = 0;
  // An offer is open.
  bool isGaugeFull = false;
  bool isPicking = false;
};
