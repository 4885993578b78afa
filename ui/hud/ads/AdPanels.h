#pragma once

#include "ui/kit/panels/PanelOf.h"

// A plain button to the buffs that ads bring.
class BuffADPanel : public PanelOf<BuffADPanel> {
 public:
  METHODS(OnClick)

 private:
  void OnClick() { Raise(NavigationEventType::BuffADPopupOpen); }
};

// Offers a game without ads, until the player has it.
class ADRemove : public PanelOf<ADRemove> {
 public:
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 private:
  void OnClick() { Raise(NavigationEventType::FocusSpecialShop); }
};

// Keeps a place in the HUD, and does nothing there.
class AdvantagePanel : public PanelOf<AdvantagePanel> {};
