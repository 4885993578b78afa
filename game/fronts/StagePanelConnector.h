#pragma once

#include <string>

#include "game/fronts/Connector.h"

class StageBaseInfo;
class StagePanel;

// The bar that names the stage and shows how the battle stands, for the battles.
class StagePanelConnector : public Connector<StagePanel> {
 public:
  static Ref<StagePanel> Set();
  static Ref<StagePanel> Set(StageBaseInfo& stageInfo);
  static Ref<StagePanel> SetState(int value);
  static Ref<StagePanel> SetTitle(const std::string& value);
  static Ref<StagePanel> SetKillText(const std::string& value);
  // From 0 to 1.
  static Ref<StagePanel> SetGauge(float value);

  static bool IsEmpty();
};
