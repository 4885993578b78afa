#include "battle/dungeons/BaseDungeonBattle.h"

#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/spawners/CharacterSpawner.h"
#include "battle/stages/StageBaseInfo.h"
#include "battle/stages/StageModel.h"
#include "battle/stages/StageSO.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/DisplayBoardPanelConnector.h"
#include "game/fronts/DungeonStrip.h"
#include "tables/dungeons/DB_DungeonType.h"

// --- Setting up ---

void BaseDungeonBattle::OnStart() {
  SetGauge(1);
  InitBattle();
  DisplayBoardPanelConnector::Set();
  State(StageStateType::WaitStage).OnEnter += {this, &BaseDungeonBattle::OnEnterReadyBattle};
  State(StageStateType::RestartStage).OnEnter += {this, &BaseDungeonBattle::OnEnterRestartBattle};
  State(StageStateType::StageBattle).OnEnter += {this, &BaseDungeonBattle::OnEnterStageBattle};
  State(StageStateType::LoseBattle).OnEnter += {this, &BaseDungeonBattle::OnEnterLoseStageBattle};
  characterSpawner->SetGameOver({this, &BaseDungeonBattle::LoseBattle});
  dungeonPage->SetExit({this, &BaseDungeonBattle::LoseBattle});
  StageStart();
}

void BaseDungeonBattle::PreBattleWork() {
  stageSO = DataAsset::Load<::StageSO>(StageModel::GetNowDungeonTypeData()->staging());
  SoundManager::Instance().PlayBgm(stageSO->music);
  isBossAppear = false;
  SetStageInfo();
  ResetView();
  ShowTime(stageInfo->duration, stageInfo->duration);
}

void BaseDungeonBattle::OnEnterReadyBattle() {
  PreBattleWork();
  SetBackground(StageModel::GetDungeonTypeData(stageInfo->type)->mapBackground());
  SetMyCharacters();
  characterSpawner->SetMyCharacterMoveAnimation(true);
  StartTask().Forget();
}

void BaseDungeonBattle::OnEnterRestartBattle() {
  enemySpawner->RemoveAllEnimies();
  PreBattleWork();
  RespawnMyCharacters();
  StartTask().Forget();
}

// --- The fight ---

void BaseDungeonBattle::OnEnterStageBattle() {
  mainCameraBehaviour->SetMainCamTargetPositionToMove(true);
  SpawnEnemy();
  StartGauge(stageInfo->duration);
  isGameOn = true;
  characterSpawner->SetMyCharacterMoveAnimation(true);
}

void BaseDungeonBattle::ShowTime(double left, double duration) {
  BaseBattle::ShowTime(left, duration);
  dungeonPage->SetTime(static_cast<int>(left));
}
