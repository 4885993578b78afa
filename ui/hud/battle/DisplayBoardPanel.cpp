/*
 * Routes calls by position to the item at that place, and sends the items' choices and closings
 * back with their place added. Positions are the values of eType; at() throws for None and for
 * places without an item. Set comes before SetSelect and SetClose, since it clears both listeners.
 */
#include "ui/hud/battle/DisplayBoardPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "game/fronts/DisplayBoardPanelConnector.h"
#include "ui/hud/battle/DisplayBoardPanelItem.h"

COMPONENT(DisplayBoardPanel)

void DisplayBoardPanel::OnCreate() { DisplayBoardPanelConnector::controller = this; }

DisplayBoardPanel& DisplayBoardPanel::Set() {
  onSelect = nullptr;
  onClose = nullptr;
  // Each item is reset first, because a DisplayBoardPanelItem drops its close listener in Set. The
  // lambdas copy place, so item 2 still reports 2 after the loop has ended.
  for (int place = 0; place < static_cast<int>(items.size()); ++place)
    items[place]
        ->Set()
        .SetSelect({this, [=](auto& board, int value) { board.onSelect(place, value); }})
        .SetClose({this, [=](auto& board) { board.onClose(place); }});
  return *this;
}

DisplayBoardPanel& DisplayBoardPanel::SetAutoKill(int position, bool isAuto) {
  items.at(position)->SetAutoKill(isAuto);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Play(int position) {
  items.at(position)->Play();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Play(int position, float delay) {
  items.at(position)->Play(delay);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::SetGauge(int position, float gauge) {
  // Only an item that overrides SetGauge shows this; the base ignores it.
  items.at(position)->SetGauge(gauge);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::Stop(int position) {
  items.at(position)->Stop();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::StopAll() {
  for (const auto& item : items) item->Stop();
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::SetSelect(Callback<void(int, int)> value) {
  onSelect = std::move(value);
  return *this;
}
DisplayBoardPanel& DisplayBoardPanel::SetClose(Callback<void(int)> value) {
  onClose = std::move(value);
  return *this;
}
