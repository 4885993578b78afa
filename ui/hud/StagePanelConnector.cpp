/*
 * Each setter asks IsEmpty first, then hands Forward that answer and a lambda that makes the same
 * call on the panel. The lambdas for stage info and strings capture by reference, so they may run
 * only while the caller's argument lives. Those for numbers carry a copy.
 */
#include "game/fronts/StagePanelConnector.h"

#include "ui/hud/battle/StagePanel.h"

bool StagePanelConnector::IsEmpty() { return IsMissing("StagePanel is Empty"); }

Ref<StagePanel> StagePanelConnector::Set() {
  return Forward(IsEmpty(), [](StagePanel& panel) { panel.Set(); });
}
Ref<StagePanel> StagePanelConnector::Set(StageBaseInfo& stageInfo) {
  return Forward(IsEmpty(), [&](StagePanel& panel) { panel.Set(stageInfo); });
}
Ref<StagePanel> StagePanelConnector::SetState(int value) {
  return Forward(IsEmpty(), [=](StagePanel& panel) { panel.SetState(value); });
}
Ref<StagePanel> StagePanelConnector::SetTitle(const std::string& value) {
  return Forward(IsEmpty(), [&](StagePanel& panel) { panel.SetTitle(value); });
}
Ref<StagePanel> StagePanelConnector::SetKillText(const std::string& value) {
  return Forward(IsEmpty(), [&](StagePanel& panel) { panel.SetKillText(value); });
}
Ref<StagePanel> StagePanelConnector::SetGauge(float value) {
  return Forward(IsEmpty(), [=](StagePanel& panel) { panel.SetGauge(value); });
}
