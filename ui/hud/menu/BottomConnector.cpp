#include "game/fronts/BottomConnector.h"

#include "ui/hud/menu/BottomMenu.h"

bool BottomConnector::IsEmpty() { return IsMissing("BottomMenu is Empty"); }

Ref<BottomMenu> BottomConnector::Select(int mainTab, int SubTab01, int SubTab02) {
  return Forward(IsEmpty(), [=](BottomMenu& menu) { menu.Select(mainTab, SubTab01, SubTab02); });
}
Ref<BottomMenu> BottomConnector::ComeBack(int mainTab) {
  return Forward(IsEmpty(), [=](BottomMenu& menu) { menu.ComeBack(mainTab); });
}
Ref<BottomMenu> BottomConnector::Hide() {
  return Forward(IsEmpty(), [](BottomMenu& menu) { menu.Hide(); });
}
Ref<BottomMenu> BottomConnector::Focusing(BottomFocusType type) {
  return Forward(IsEmpty(), [=](BottomMenu& menu) { menu.Focusing(type); });
}
Ref<BottomMenu> BottomConnector::Refresh() {
  return Forward(IsEmpty(), [](BottomMenu& menu) { menu.Refresh(); });
}
Ref<BottomMenu> BottomConnector::RefreshAlarm() {
  return Forward(IsEmpty(), [](BottomMenu& menu) { menu.RefreshAlarm(); });
}
bool BottomConnector::IsOpen() { return controller && controller->IsOpen(); }
bool BottomConnector::IsStoreOpen() { return controller && controller->IsStorePageOpen(); }
bool BottomConnector::IsAdventureOpen() { return controller && controller->IsAdventurePageOpen(); }
