/*
 * Fills a row of buff slots and reports what happens to them by slot number. A filled slot sends
 * its events through OnEvent() to onEvent, while an empty one only tells the player how to get a
 * buff. The plain _Set() clears onEvent, so _SetEvent() has to follow it.
 */
#include "ui/hud/buffs/BattelBuff_Slot.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/ToastMessageConnector.h"
#include "ui/hud/buffs/UI_RouletteItem.h"

COMPONENT(BattelBuff_Slot)

BattelBuff_Slot& BattelBuff_Slot::_Set() {
  onEvent = nullptr;
  _Set(std::vector<Effect>(items.size()));
  GridFit::Apply(fits, grid);
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Set(const std::vector<Effect>& rows) {
  for (size_t slot = 0; slot < items.size(); ++slot) {
    UI_RouletteItem& item = *items[slot];
    // There must be a row for each item, empty ones included, or at() throws; rows beyond the
    // items are ignored.
    if (!rows.at(slot)) {
      item.Set().SetEvent(
          [](RouletteEventType) { ToastMessageConnector::Tell("stage_slot_buff_how"); });
      continue;
    }
    // The slot is captured by value, so each item keeps its own number after the loop has moved
    // on.
    item.Set(rows[slot]).Idle().SetEvent({this, [slot](auto& self, RouletteEventType type) {
                                            self.OnEvent(static_cast<int>(slot), type);
                                          }});
  }
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Select() {
  for (const auto& item : items) item->SetIndicator(true);
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Select(int slot) {
  items.at(slot)->Select();
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Show() {
  panel->SetActive(true);
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Hide() {
  panel->SetActive(false);
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_Refresh() {
  for (const auto& item : items) item->Refresh();
  return *this;
}

BattelBuff_Slot& BattelBuff_Slot::_SetEvent(BuffCallback value) {
  onEvent = std::move(value);
  return *this;
}

void BattelBuff_Slot::OnEvent(int slot, RouletteEventType type) {
  const auto data = std::make_shared<BattleBuffEventData>();
  data->value = slot;
  // Only these two types are passed on; others end here.
  if (type == RouletteEventType::ShowComplete) onEvent(data, BattleBuffEventType::ShowComplete);
  if (type == RouletteEventType::Click) onEvent(data, BattleBuffEventType::Change);
}
