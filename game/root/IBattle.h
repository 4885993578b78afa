#pragma once

#include "engine/core/Enum.h"
#include "engine/core/Ref.h"

class BackgroundBehaviour;
class BattleBuffBehaviour;
class CharacterSpawner;
class DropSpawner;
class EffectSpawner;
class EnemySpawner;
class HpEffectSpawner;
class MainCameraBehaviour;
class StageSO;
class UI_EffectSpawner;

ENUM(StageStateType, None = 0, WaitStage = 1, RestartStage = 2, StageBattle = 3, LoseBattle = 4,
     ReadyBoss = 5, BossBattle = 6, WinBattle = 7, LoseBoss = 8, End = 9)

// A battle as the rest of the game sees it. The root holds the one being fought and gives it every
// frame.
class IBattle {
 public:
  virtual ~IBattle() = default;

  virtual Ref<::StageSO> StageSO() = 0;

  // The player's choices, kept for the next battle.
  virtual bool IsAutoSkill() = 0;
  virtual void SetAutoSkill(bool value) = 0;
  virtual bool IsAutoBuff() = 0;
  virtual void SetAutoBuff(bool value) = 0;

  virtual bool IsGameOn() = 0;
  virtual bool IsPlayTuto() = 0;

  // What the battle's scene holds.
  virtual Ref<BackgroundBehaviour> Background() = 0;
  virtual Ref<BattleBuffBehaviour> BattleBuff() = 0;
  virtual Ref<::EnemySpawner> EnemySpawner() = 0;
  virtual Ref<::CharacterSpawner> CharacterSpawner() = 0;
  virtual Ref<::HpEffectSpawner> HpEffectSpawner() = 0;
  virtual Ref<::MainCameraBehaviour> MainCameraBehaviour() = 0;
  virtual Ref<::EffectSpawner> EffectSpawner() = 0;
  virtual Ref<::EffectSpawner> ProjectileSpawner() = 0;
  virtual Ref<::DropSpawner> DropSpawner() = 0;
  virtual Ref<UI_EffectSpawner> UIEffectSpawner() = 0;

  virtual void RestartBattle() = 0;
  virtual void ReadyBattle() = 0;
  virtual void StartBattle() = 0;
  virtual void EndBattle() = 0;
  virtual void UpdateBattle() = 0;
  virtual void NextStage() = 0;
  virtual void SetPause(bool isPause) = 0;
  virtual StageStateType GetNowState() = 0;
};

// One that ends by being won.
class IWinnableBattle : public virtual IBattle {
 public:
  virtual void WinBattle() = 0;
  virtual void LoseBattle() = 0;
};

// One that can turn into a fight against its boss alone.
class IBossBattle : public IWinnableBattle {
 public:
  virtual bool IsBossMode() = 0;
  virtual void SetBossMode() = 0;
  virtual void StopBoss() = 0;
};
