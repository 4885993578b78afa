#pragma once

#include "engine/core/Enum.h"
#include "game/fronts/Connector.h"
#include "ui/kit/events/PopupEventData.h"

class BasePopup;

// The popup that tells the game's opening, where one has entered itself. The game opens its own
// through the PopupConnector.
class OpeningConnector : public Connector<BasePopup> {
 public:
  static Ref<BasePopup> Show();
  static Ref<BasePopup> Hide();
  static Ref<BasePopup> SetEvent(PopupCallback onComplete);
  static bool IsOpen() { return true; }

  static bool IsEmpty();
};
