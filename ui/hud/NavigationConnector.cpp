#include "game/fronts/NavigationConnector.h"

#include "ui/hud/Navigation.h"
#include "ui/kit/popup/BasePopup.h"

Ref<Navigation> NavigationConnector::Refresh() {
  return Forward(IsEmpty(), [](Navigation& hud) { hud.Refresh(); });
}
Ref<Navigation> NavigationConnector::Refresh(int panel) {
  return Forward(IsEmpty(), [=](Navigation& hud) { hud.Refresh(panel); });
}
Ref<Navigation> NavigationConnector::Select(int panel) {
  return Forward(IsEmpty(), [=](Navigation& hud) { hud.Select(panel); });
}
Ref<Navigation> NavigationConnector::Hide() {
  return Forward(IsEmpty(), [](Navigation& hud) { hud.Hide(); });
}
void NavigationConnector::HideWhile(BasePopup& popup) {
  if (!IsOpen()) return;
  Hide();
  popup.WhenHidden([] { Select(NavigationPanel::MenuPanel); });
}
Ref<Navigation> NavigationConnector::Hide(int panel) {
  return Forward(IsEmpty(), [=](Navigation& hud) { hud.Hide(panel); });
}
Ref<Navigation> NavigationConnector::HideAll() {
  return Forward(IsEmpty(), [](Navigation& hud) { hud.HideAll(); });
}
Ref<Navigation> NavigationConnector::GiveWay(bool isPageOpen) {
  return Forward(IsEmpty(), [=](Navigation& hud) { hud.GiveWay(isPageOpen); });
}
bool NavigationConnector::IsOpen() { return !IsEmpty() && controller->IsOpen(); }
