#include "ui/framework/hud/DisplayBoardPanelConnector.h"

#include "engine/core/Log.h"

using Board = Ref<DisplayBoardPanel>;

Board DisplayBoardPanelConnector::Set() { return NotBuiltYet("the display board"), nullptr; }
Board DisplayBoardPanelConnector::Refresh() { return Set(); }
Board DisplayBoardPanelConnector::SetAutoKill(int, bool) { return Set(); }
Board DisplayBoardPanelConnector::Play(int) { return Set(); }
Board DisplayBoardPanelConnector::Play(int, float) { return Set(); }
Board DisplayBoardPanelConnector::Stop(int) { return Set(); }
Board DisplayBoardPanelConnector::StopAll() { return Set(); }
Board DisplayBoardPanelConnector::SetSelect(Callback<void(int, int)>) { return Set(); }
Board DisplayBoardPanelConnector::SetClose(Callback<void(int)>) { return Set(); }
bool DisplayBoardPanelConnector::IsEmpty() { return !controller; }
