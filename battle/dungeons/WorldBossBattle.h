#pragma once

#include "battle/dungeons/BaseDungeonBattle.h"

// As much damage as the player can deal to the world boss before the time is up, he leaves or the
// hero falls; all three end it alike. The best of the week is kept.
class WorldBossBattle : public BaseDungeonBattle {
 protected:
  void SetStageInfo() override;
  void PreBattleWork() override;
  bool SpawnEnemy() override;
  // Runs on while something lies over the battle, and only stands still when the game does.
  Task<> GaugeTask(float duration) override;
  void OnEnterLoseStageBattle() override;

 private:
  Task<> ShowResult();
};
