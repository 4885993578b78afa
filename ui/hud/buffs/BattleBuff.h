#pragma once

#include <memory>
#include <vector>

#include "battle/buffs/BattleBuffEvent.h"
#include "ui/kit/pages/BaseMenuPage.h"

class BattleBuff_Gauge;

// The panel of the battle buffs: the gauge that fills, and two pages. The first shows the four that
// the player holds, the second the three that he may choose from. It decides nothing; whatever
// happens on it is told.
class BattleBuff : public Component {
 public:
  using Effect = BaseMenuPageBattleBuff::Effect;
  using Effects = BaseMenuPageBattleBuff::Effects;

  Ref<BattleBuff_Gauge> gauge;
  std::vector<Ref<BaseMenuPageBattleBuff>> pages;
  FIELDS(gauge, pages)

  // As new, with nobody listening.
  BattleBuff& Set();
  BattleBuff& SetEvent(BattleBuffCallback value);
  // Shows that page.
  BattleBuff& Select(int page);
  BattleBuff& Refresh();
  bool IsOpen() const;

  // --- The four that he holds ---

  BattleBuff& SetSlotPage(const std::vector<Effect>& rows);
  // The slot reveals what it holds.
  BattleBuff& Play(int slot);
  // The player is to choose one.
  BattleBuff& SetSlotPageSelectMode();

  // --- The three to choose from ---

  BattleBuff& SetSelectPage(const Effects& offers, bool isFull);
  // Others take their places.
  BattleBuff& ResetSelect(const Effects& offers, bool isFull);
  // How often he has asked for others.
  BattleBuff& SetCount(int resetCount);
  BattleBuff& SetIndi(bool isOn);
  // Has the first taken in a moment, if the player lets them be picked for him.
  BattleBuff& Auto();

  // --- The gauge, from 0 to 1 ---

  BattleBuff& SetGauge(float rate);
  BattleBuff& AddGague(float rate);
  BattleBuff& SetMax(bool isMax);

 protected:
  void OnCreate() override;

 private:
  void OnEvent(std::shared_ptr<BattleBuffEventData> data, BattleBuffEventType type);

  int nowPage = -1;
  BattleBuffCallback onEvent;
};
