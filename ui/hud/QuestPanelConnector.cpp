#include "game/fronts/QuestPanelConnector.h"

#include "ui/hud/home/QuestPanel.h"

Ref<QuestPanel> QuestPanelConnector::Set() { return Refresh(); }
Ref<QuestPanel> QuestPanelConnector::Refresh() {
  return Forward(IsEmpty(), [](QuestPanel& panel) { panel.Refresh(); });
}
bool QuestPanelConnector::IsEmpty() { return IsMissing("QuestPanel is Empty"); }
