#include "ui/framework/hud/SkillBuffConnector.h"

#include "engine/core/Log.h"

Ref<SkillBuffPanel> SkillBuffConnector::Show() { return NotBuiltYet("the buffs' row"), nullptr; }
Ref<SkillBuffPanel> SkillBuffConnector::Select(int, RowPtr<DB_StageCombatEffect>) { return Show(); }
Ref<SkillBuffPanel> SkillBuffConnector::Refresh() { return Show(); }
bool SkillBuffConnector::IsEmpty() { return !controller; }
