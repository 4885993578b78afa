/*
 * Passes calls on to the battle buff panel, if there is one. The forwarding methods ask IsEmpty
 * first, which logs a missing panel once; they then return an empty reference.
 */
#include "game/fronts/BattleBuffConnector.h"

#include "game/fronts/BattleBuffPanel.h"

bool BattleBuffConnector::IsEmpty() { return IsMissing("BattleBuff is Empty"); }

Ref<BattleBuffPanel> BattleBuffConnector::Show() {
  return Forward(IsEmpty(), [](BattleBuffPanel& panel) { panel.Set(); });
}

Ref<BattleBuffPanel> BattleBuffConnector::Refresh() {
  return Forward(IsEmpty(), [](BattleBuffPanel& panel) { panel.Refresh(); });
}

Ref<BattleBuffPanel> BattleBuffConnector::Select(int page) {
  return Forward(IsEmpty(), [=](BattleBuffPanel& panel) { panel.Select(page); });
}

Ref<BattleBuffPanel> BattleBuffConnector::Auto() {
  return Forward(IsEmpty(), [](BattleBuffPanel& panel) { panel.Auto(); });
}

Ref<BattleBuffPanel> BattleBuffConnector::SetEvent(BattleBuffCallback onEvent) {
  // Forward runs the lambda before it returns, so capturing the parameter by reference is enough.
  return Forward(IsEmpty(), [&](BattleBuffPanel& panel) { panel.SetEvent(std::move(onEvent)); });
}

// Asks the controller directly: no panel means not open, and nothing is logged.
bool BattleBuffConnector::IsOpen() { return controller && controller->IsOpen(); }
