#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "battle/buffs/HeldBuff.h"
#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class BattleSlotMachineSO;
class CheatSO;
struct RouletteEventData;
enum class RouletteEventType : int;

using BattleSlotMachineItem = HeldBuff;

// A slot machine for battle buffs: the player taps a slot, pays a coin, and chance fills it. A
// battle that has one sets it up, shows it, gives coins and ends it; none of today's has.
class BattleSlotMachineBehaviour : public Component {
 public:
  Ref<BattleSlotMachineSO> so;
  FIELDS(so)

  // How often chance has filled a slot.
  int count = 0;

  // --- The battle's calls ---

  // With the buffs of that group, and the coins of a start.
  BattleSlotMachineBehaviour& Set(const std::string& group);
  BattleSlotMachineBehaviour& Show();
  // Takes back what the slots hold; the first also shows it.
  BattleSlotMachineBehaviour& Refresh();
  BattleSlotMachineBehaviour& End();
  BattleSlotMachineBehaviour& AddCoin();
  // A win of another kind: the hero is as good as new.
  void Heal();
  // Called when a coin or a buff has been shown, and whenever there is no room for a coin.
  BattleSlotMachineBehaviour& SetEvent(Callback<void()> value);

  // --- What others ask ---

  // What a victory pays on top.
  int64_t GetAddGold() const;
  bool isActive() const;
  bool isKnockBack() const;
  bool isSlow() const;
  bool isAvoidance() const;
  const std::vector<BattleSlotMachineItem>& Items() const { return items; }
  int CoinCount() const { return coinCount; }

  // --- The machine ---

  // One that no slot holds, as often as its weight says; none when there is none.
  RowPtr<DB_StageCombatEffect> GetSlotItem();
  void OnEvent(const std::shared_ptr<RouletteEventData>& data, RouletteEventType type);

 protected:
  void OnDestroy() override;

 private:
  bool IsInSlot(const DB_StageCombatEffect& row) const;
  bool Has(bool BattleSlotMachineSO::*ability, bool CheatSO::*allowed) const;
  void Empty();
  // One coin after another comes in.
  void PlayStart(int coin);
  void Roll(int slot);

  std::vector<BattleSlotMachineItem> items;
  std::string group;
  int coinCount = 0;
  Callback<void()> onEvent;
};
