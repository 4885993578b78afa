#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>

#include "battle/stages/BaseBattle.h"
#include "engine/motion/Tween.h"

class NormalStageInfo;

// A stage of the road, the game's main loop: the stage after the highest one that the player has
// cleared, wave after wave, then the next. Where the game has come no further yet, the last one
// again.
class NormalStage : public BaseBattle, public IWinnableBattle {
 public:
  FIELDS_OF(BaseBattle, stageSO)

  // Null before the first stage is set up.
  NormalStageInfo* StageInfo() const;

  void NextStage() override { RestartBattle(); }
  void WinBattle() override { BaseBattle::WinBattle(); }
  void LoseBattle() override { BaseBattle::LoseBattle(); }
  // To the next stage, if the player lets won stages go on by themselves.
  void GoOn() override;
  // The lesson of the second chapter goes on, once the player has closed the stage's board.
  void TutoNext();
  static bool IsPopupOpen();

 protected:
  void OnStart() override;

  void OnEnemyDead(EnemyBehaviour& enemy) override;
  bool SpawnEnemy() override;
  void OnTimeUp() override;

 private:
  static int64_t GetNowNormalStageOrder();
  void SetStageInfo();
  // Everything as it is before a stage begins.
  void PreBattleWork();
  void PlayMusic() const;
  void SetPlace();

  void OnEnterReadyBattle();
  void OnEnterRestartBattle();
  void OnEnterStageBattle() { StartTuto({this, &NormalStage::EnterStageBattle}); }
  void OnEnterWinBattle();
  void OnEnterLoseStageBattle();

  // Some stages teach something first.
  void StartTuto(const Callback<void()>& onComplete);
  void BeginTuto(std::initializer_list<const char*> dialogues, const Callback<void()>& onComplete);
  void CheckTuto(const std::string& identifier, const Callback<void()>& onComplete);
  void ShowStageBoard();
  void AwaitLook();
  void GoOnWithoutLook();
  void EnterStageBattle();

  void Drop(const EnemyBehaviour& enemy) const;

  // False where nobody can ask the player.
  bool ShowVictory();
  Task<> GoOnLater();
  Task<> ShowDefeat();

  // Ends the wait for the player's look at the elements.
  Tween look;
};
