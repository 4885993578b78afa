#pragma once

#include "game/fronts/Connector.h"
#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;
class SkillBuffPanel;

// The buffs that are at work in the battle.
class SkillBuffConnector : public Connector<SkillBuffPanel> {
 public:
  static Ref<SkillBuffPanel> Show();
  static Ref<SkillBuffPanel> Select(int num, RowPtr<DB_StageCombatEffect> data);
  static Ref<SkillBuffPanel> Refresh();

  static bool IsEmpty();
};
