#include "ui/framework/hud/StagePanelConnector.h"

#include "engine/core/Log.h"

Ref<StagePanel> StagePanelConnector::Set() { return NotBuiltYet("the stage bar"), nullptr; }
Ref<StagePanel> StagePanelConnector::Set(StageBaseInfo&) { return Set(); }
Ref<StagePanel> StagePanelConnector::SetState(int) { return Set(); }
Ref<StagePanel> StagePanelConnector::SetTitle(const std::string&) { return Set(); }
Ref<StagePanel> StagePanelConnector::SetKillText(const std::string&) { return Set(); }
Ref<StagePanel> StagePanelConnector::SetGauge(float) { return Set(); }
bool StagePanelConnector::IsEmpty() { return !controller; }
