#include "ui/hud/QuestPanelConnector.h"

#include "engine/core/Log.h"
#include "ui/hud/home/QuestPanel.h"

Ref<QuestPanel> QuestPanelConnector::Set() { return Refresh(); }
Ref<QuestPanel> QuestPanelConnector::Refresh() {
  return Forward(IsEmpty(), [](QuestPanel& panel) { panel.Refresh(); });
}
bool QuestPanelConnector::IsEmpty() {
  if (!controller) Log::Warning("QuestPanel is Empty");
  return !controller;
}
