/*
 * Lets callers use the panel without holding it. Roulette::OnCreate enters itself as controller,
 * and the commands here give Forward the result of IsEmpty and a lambda with the panel's method.
 */
#include "shelf/slotmachine/RouletteConnector.h"

#include "shelf/slotmachine/Roulette.h"

bool RouletteConnector::IsEmpty() { return IsMissing("Roulette is Empty"); }

Ref<Roulette> RouletteConnector::Show() {
  return Forward(IsEmpty(), [](Roulette& panel) { panel.Show(); });
}

Ref<Roulette> RouletteConnector::Refresh() {
  return Forward(IsEmpty(), [](Roulette& panel) { panel.Refresh(); });
}

Ref<Roulette> RouletteConnector::AddCoin(int number) {
  return Forward(IsEmpty(), [=](Roulette& panel) { panel.AddCoin(number); });
}

Ref<Roulette> RouletteConnector::RemoveCoin(int number) {
  return Forward(IsEmpty(), [=](Roulette& panel) { panel.RemoveCoin(number); });
}

Ref<Roulette> RouletteConnector::Select(int slot, RowPtr<DB_StageCombatEffect> row) {
  return Forward(IsEmpty(), [&](Roulette& panel) { panel.Select(slot, row); });
}

Ref<Roulette> RouletteConnector::SetEvent(RouletteCallback onEvent) {
  // The lambda moves from the parameter itself, so it has to run before SetEvent returns.
  return Forward(IsEmpty(), [&](Roulette& panel) { panel.SetEvent(std::move(onEvent)); });
}

// Asks the controller directly, past IsEmpty: no panel simply counts as closed.
bool RouletteConnector::IsOpen() { return controller && controller->IsOpen(); }
