#pragma once

#include <vector>

#include "game/fronts/BattleBuffEvent.h"
#include "ui/hud/buffs/GridFit.h"
#include "ui/kit/pages/BaseMenuPage.h"

class AnimPlayer;
class Text;
class UI_BattleBuffSelectItem;

// The battle buffs that the player may choose from: three cards, and a button that turns them into
// others.
class BattleBuff_Select : public BaseMenuPageBattleBuff {
 public:
  Ref<SceneObject> panel;
  // Has the trigger "change", whose events each fill the next card.
  Ref<AnimPlayer> animPlay;
  std::vector<Ref<UI_BattleBuffSelectItem>> items;
  // Of that button.
  std::vector<Ref<Text>> labels;
  Ref<SceneObject> grid;
  // What the cards lie on.
  Maybe<SceneObject> tray;
  std::vector<GridFit> fits;
  FIELDS(panel, animPlay, items, labels, grid, tray, fits)
  METHODS(OnClickReset)

  BattleBuff_Select& _Set() override;
  BattleBuff_Select& _Set(const Effects& offers, bool isFull) override;
  BattleBuff_Select& _Change(const Effects& offers, bool isFull) override;
  BattleBuff_Select& _SetCount(int resetCount) override;
  BattleBuff_Select& _SetIndi(bool isOn) override;
  BattleBuff_Select& _Play() override;
  BattleBuff_Select& _Show() override;
  BattleBuff_Select& _Hide() override;
  BattleBuff_Select& _SetEvent(BuffCallback value) override;

  void OnClickReset();

 protected:
  void OnDestroy() override;

 private:
  // Empties the card when there is no such offer.
  void Fill(size_t card);
  void FillNext();
  void OnChanged();
  // Takes the first for a player who wants that, and shows it to him before.
  void AutoLater();
  void Auto();
  void Take();
  bool CanAuto() const;
  static bool IsAuto();

  Effects offers;
  bool isFull = false;
  size_t filled = 0;
  // The cards turn.
  bool isPlay = false;
  BuffCallback onEvent;
};
