/*
 * Passes calls on to the side menu that has entered itself, asking IsEmpty before each and giving
 * Forward the answer.
 */
#include "shelf/hud/MenuConnector.h"

#include "ui/hud/sidemenu/MenuPanel.h"

bool MenuConnector::IsEmpty() { return IsMissing("MenuPanel is Empty"); }

Ref<MenuPanel> MenuConnector::Set() {
  return Forward(IsEmpty(), [](MenuPanel& menu) { menu.Set(); });
}
Ref<MenuPanel> MenuConnector::Refresh() {
  return Forward(IsEmpty(), [](MenuPanel& menu) { menu.Refresh(); });
}
