/*
 * Wires the children of the panel to one listener. Each coin and slot reports through Tell, which
 * packs a number and the event type into a new data object for onEvent. The public methods pass
 * their work to the children and return the panel, so calls can be chained.
 */
#include "shelf/slotmachine/Roulette.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "shelf/slotmachine/RouletteConnector.h"
#include "shelf/slotmachine/UI_RouletteCostItem.h"
#include "ui/hud/buffs/UI_RouletteItem.h"

COMPONENT(Roulette)

void Roulette::OnCreate() { RouletteConnector::controller = this; }

void Roulette::OnStart() {
  // Set drops the coin's listener, so SetEvent has to follow it. All coins report as 0: the
  // listener learns that a coin has come, not which one.
  for (int coin = 0; coin < static_cast<int>(costs.size()); ++coin)
    costs[coin]->Set(coin).SetEvent(
        {this, [](Roulette& self) { self.Tell(0, RouletteEventType::ShowComplete); }});
  for (int slot = 0; slot < static_cast<int>(items.size()); ++slot)
    items[slot]->Set().SetEvent(
        {this, [slot](Roulette& self, RouletteEventType type) { self.Tell(slot, type); }});
  GridFit::Apply(fits, grid);
}

void Roulette::Tell(int slot, RouletteEventType type) {
  const auto data = std::make_shared<RouletteEventData>();
  data->value = slot;
  onEvent(data, type);
}

Roulette& Roulette::Show() {
  Owner().SetActive(true);
  return *this;
}

bool Roulette::IsOpen() const { return Owner().IsActive(); }

Roulette& Roulette::Refresh() {
  for (const auto& coin : costs) coin->Refresh();
  for (const auto& item : items) item->Refresh();
  return *this;
}

Roulette& Roulette::AddCoin(int number) {
  // at throws std::out_of_range for a number that has no coin.
  costs.at(number)->PlayShow();
  return *this;
}

Roulette& Roulette::RemoveCoin(int number) {
  costs.at(number)->PlayHide();
  return *this;
}

Roulette& Roulette::Select(int slot, RowPtr<DB_StageCombatEffect> row) {
  items.at(slot)->Set(row).Select();
  return *this;
}

Roulette& Roulette::SetEvent(RouletteCallback value) {
  onEvent = std::move(value);
  return *this;
}
