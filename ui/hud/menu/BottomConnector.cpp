#include "ui/hud/menu/BottomConnector.h"

#include "engine/core/Log.h"

Ref<BottomMenu> BottomConnector::Refresh() { return NotBuiltYet("the bottom menu"), nullptr; }
Ref<BottomMenu> BottomConnector::Select(int, int, int) { return Refresh(); }
Ref<BottomMenu> BottomConnector::Hide() { return Refresh(); }
Ref<BottomMenu> BottomConnector::Focusing(BottomFocusType) { return Refresh(); }
Ref<BottomMenu> BottomConnector::RefreshAlarm() { return Refresh(); }
bool BottomConnector::IsOpen() { return false; }
bool BottomConnector::IsStoreOpen() { return false; }
bool BottomConnector::IsAdventureOpen() { return false; }
bool BottomConnector::IsEmpty() { return !controller; }
