/*
 * Declares the panel through which a battle drives its buff gauge and its two pages, with one
 * listener for the events of all of them.
 */
#pragma once

#include <memory>
#include <vector>

#include "game/fronts/BattleBuffPanel.h"
#include "ui/kit/pages/BaseMenuPage.h"

class BattleBuff_Gauge;

// The panel of the battle buffs.
class BattleBuff : public BattleBuffPanel {
 public:
  Ref<BattleBuff_Gauge> gauge;
  // The order matters: the held buffs are at 0 and the offers at 1.
  std::vector<Ref<BaseMenuPageBattleBuff>> pages;
  FIELDS(gauge, pages)

  BattleBuff& Set() override;
  BattleBuff& SetEvent(BattleBuffCallback value) override;
  BattleBuff& Select(int page) override;
  BattleBuff& Refresh() override;
  bool IsOpen() const override;

  BattleBuff& SetSlotPage(const std::vector<Effect>& rows) override;
  BattleBuff& Play(int slot) override;
  BattleBuff& SetSlotPageSelectMode() override;

  BattleBuff& SetSelectPage(const Effects& offers, bool isFull) override;
  BattleBuff& ResetSelect(const Effects& offers, bool isFull) override;
  BattleBuff& SetCount(int resetCount) override;
  BattleBuff& SetIndi(bool isOn) override;
  BattleBuff& Auto() override;

  BattleBuff& SetGauge(float rate) override;
  // The rate is the new fill as a whole, not an increase: 0.5 after 0.3 leads to 0.5.
  BattleBuff& AddGague(float rate) override;
  BattleBuff& SetMax(bool isMax) override;

 protected:
  void OnCreate() override;

 private:
  void OnEvent(std::shared_ptr<BattleBuffEventData> data, BattleBuffEventType type);

  // The index into pages, or -1 before one is chosen.
  int nowPage = -1;
  BattleBuffCallback onEvent;
};
