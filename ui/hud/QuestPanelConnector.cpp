#include "ui/hud/QuestPanelConnector.h"

#include "engine/core/Log.h"

Ref<QuestPanel> QuestPanelConnector::Set() { return Refresh(); }
Ref<QuestPanel> QuestPanelConnector::Refresh() { return NotBuiltYet("the quest line"), nullptr; }
bool QuestPanelConnector::IsEmpty() { return !controller; }
