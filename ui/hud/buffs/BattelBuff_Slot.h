#pragma once

#include <vector>

#include "game/fronts/BattleBuffEvent.h"
#include "ui/hud/buffs/GridFit.h"
#include "ui/kit/pages/BaseMenuPage.h"

class UI_RouletteItem;
enum class RouletteEventType : int;

// The battle buffs that the player holds.
class BattelBuff_Slot : public BaseMenuPageBattleBuff {
 public:
  Ref<SceneObject> panel;
  Ref<SceneObject> grid;
  std::vector<GridFit> fits;
  std::vector<Ref<UI_RouletteItem>> items;
  FIELDS(panel, grid, fits, items)

  // All empty.
  BattelBuff_Slot& _Set() override;
  BattelBuff_Slot& _Set(const std::vector<Effect>& rows) override;
  // The player is to choose one of them.
  BattelBuff_Slot& _Select() override;
  // It reveals what it holds.
  BattelBuff_Slot& _Select(int slot) override;
  BattelBuff_Slot& _Show() override;
  BattelBuff_Slot& _Hide() override;
  BattelBuff_Slot& _Refresh() override;
  BattelBuff_Slot& _SetEvent(BuffCallback value) override;

 private:
  void OnEvent(int slot, RouletteEventType type);

  BuffCallback onEvent;
};
