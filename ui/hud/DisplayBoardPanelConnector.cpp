#include "game/fronts/DisplayBoardPanelConnector.h"

#include "ui/hud/battle/DisplayBoardPanel.h"

using Board = Ref<DisplayBoardPanel>;

bool DisplayBoardPanelConnector::IsEmpty() { return IsMissing("DisplayBoardPanel is Empty"); }

Board DisplayBoardPanelConnector::Set() {
  return Forward(IsEmpty(), [](DisplayBoardPanel& board) { board.Set(); });
}
Board DisplayBoardPanelConnector::Refresh() {
  return Forward(IsEmpty(), [](DisplayBoardPanel& board) { board._Refresh(); });
}
Board DisplayBoardPanelConnector::SetAutoKill(int position, bool isAuto) {
  return Forward(IsEmpty(), [=](DisplayBoardPanel& board) { board.SetAutoKill(position, isAuto); });
}
Board DisplayBoardPanelConnector::Play(int position) {
  return Forward(IsEmpty(), [=](DisplayBoardPanel& board) { board.Play(position); });
}
Board DisplayBoardPanelConnector::Play(int position, float delay) {
  return Forward(IsEmpty(), [=](DisplayBoardPanel& board) { board.Play(position, delay); });
}
Board DisplayBoardPanelConnector::SetGauge(int position, float gauge) {
  return Forward(IsEmpty(), [=](DisplayBoardPanel& board) { board.SetGauge(position, gauge); });
}
Board DisplayBoardPanelConnector::Stop(int position) {
  return Forward(IsEmpty(), [=](DisplayBoardPanel& board) { board.Stop(position); });
}
Board DisplayBoardPanelConnector::StopAll() {
  return Forward(IsEmpty(), [](DisplayBoardPanel& board) { board.StopAll(); });
}
Board DisplayBoardPanelConnector::SetSelect(Callback<void(int, int)> onSelect) {
  return Forward(IsEmpty(),
                 [&](DisplayBoardPanel& board) { board.SetSelect(std::move(onSelect)); });
}
Board DisplayBoardPanelConnector::SetClose(Callback<void(int)> onClose) {
  return Forward(IsEmpty(), [&](DisplayBoardPanel& board) { board.SetClose(std::move(onClose)); });
}
