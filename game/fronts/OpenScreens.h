#pragma once

#include "game/fronts/BottomConnector.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"

// All that the player has before him: the HUD, the page of the menu and the popups.
struct OpenScreens {
  // A new day, week or event has begun, or something else has changed that any of them may show.
  // Each then looks as if it had just been opened.
  static void Refresh() {
    NavigationConnector::Refresh();
    BottomConnector::Refresh();
    PopupConnector::Refresh();
  }
};
