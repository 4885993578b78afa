#pragma once

#include "game/fronts/Connector.h"

class QuestPanel;

// The line of the main quest in the HUD, for everybody.
class QuestPanelConnector : public Connector<QuestPanel> {
 public:
  static Ref<QuestPanel> Set();
  static Ref<QuestPanel> Refresh();

  static bool IsEmpty();
};
