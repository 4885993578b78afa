#pragma once

#include "battle/stages/BaseBattle.h"

class DungeonStrip;

// What the dungeons and the world boss have in common: each kind is staged in its own way, and a
// board at the foot tells what it is about and lets the player leave.
class BaseDungeonBattle : public BaseBattle {
 public:
  Ref<DungeonStrip> dungeonPage;
  FIELDS_OF(BaseBattle, dungeonPage)

 protected:
  void OnStart() override;

  virtual void SetStageInfo() = 0;
  // Everything as it is before a fight.
  virtual void PreBattleWork();
  virtual void OnEnterLoseStageBattle() = 0;

  // Also in whole seconds.
  void ShowTime(double left, double duration) override;

 private:
  void OnEnterReadyBattle();
  void OnEnterRestartBattle();
  void OnEnterStageBattle();
};
