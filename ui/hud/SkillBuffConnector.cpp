#include "game/fronts/SkillBuffConnector.h"

#include "ui/hud/battle/SkillBuffPanel.h"

bool SkillBuffConnector::IsEmpty() { return IsMissing("SkillBuffPanel is Empty"); }

Ref<SkillBuffPanel> SkillBuffConnector::Show() {
  return Forward(IsEmpty(), [](SkillBuffPanel& panel) { panel.Set(); });
}
Ref<SkillBuffPanel> SkillBuffConnector::Select(int num, RowPtr<DB_StageCombatEffect> data) {
  return Forward(IsEmpty(), [&](SkillBuffPanel& panel) { panel.Select(num, data); });
}
Ref<SkillBuffPanel> SkillBuffConnector::Refresh() {
  return Forward(IsEmpty(), [](SkillBuffPanel& panel) { panel.Refresh(); });
}
