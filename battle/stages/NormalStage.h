#pragma once

#include <cstdint>
#include <string>

#include "battle/stages/BaseBattle.h"

class NormalStageInfo;

// A stage of the road, the game's main loop: the stage after the highest one that the player has
// cleared, wave after wave, then the next.
class NormalStage : public BaseBattle, public IWinnableBattle {
 public:
  // Empty before the first stage is set up.
  NormalStageInfo* StageInfo() const;

  void NextStage() override { RestartBattle(); }
  void WinBattle() override { BaseBattle::WinBattle(); }
  void LoseBattle() override { BaseBattle::LoseBattle(); }
  // The lesson of the second chapter goes on, once the player has closed the stage's board.
  void TutoNext();

 protected:
  void OnEnable() override;
  void OnStart() override;

  void OnEnemyDead(EnemyBehaviour& enemy) override;
  bool SpawnEnemy() override;
  int GetEnemyCountToSpawn() override;
};
