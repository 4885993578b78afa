#pragma once

#include "game/fronts/Connector.h"

class MenuPanel;

// The side menu of the hub, where one has entered itself. The game reaches its own by its place in
// the HUD: NavigationConnector::Refresh(NavigationPanel::MenuPanel).
class MenuConnector : public Connector<MenuPanel> {
 public:
  // Folded, and without a listener.
  static Ref<MenuPanel> Set();
  // Its red dots.
  static Ref<MenuPanel> Refresh();

  static bool IsEmpty();
};
