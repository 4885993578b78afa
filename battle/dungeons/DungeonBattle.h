#pragma once

#include "battle/dungeons/BaseDungeonBattle.h"

class DungeonStageInfo;

// One level of a dungeon, until the player goes home: won, it is paid with a ticket, and in the
// tower the next floor follows.
class DungeonBattle : public BaseDungeonBattle, public IWinnableBattle {
 public:
  // Null before the first level is set up.
  DungeonStageInfo* StageInfo() const;

  // The level after the highest that was cleared; where there is none yet, the last one again.
  void NextStage() override;
  void WinBattle() override { BaseBattle::WinBattle(); }
  void LoseBattle() override { BaseBattle::LoseBattle(); }

 protected:
  void OnStart() override;

  void SetStageInfo() override;
  void PreBattleWork() override;
  void OnEnemyDead(EnemyBehaviour& enemy) override;
  void OnEnterLoseStageBattle() override;

 private:
  void OnEnterWinBattle();
  void ShowVictory();
  Task<> ShowDefeat();
};
