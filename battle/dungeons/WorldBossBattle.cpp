#include "battle/dungeons/WorldBossBattle.h"

#include <algorithm>

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/WorldBossGaugeBar.h"
#include "battle/dungeons/WorldBossModel.h"
#include "battle/dungeons/WorldBossStageInfo.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/stages/BattleHappenings.h"
#include "battle/stages/StageModel.h"
#include "battle/stages/StageSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "game/fronts/DungeonStrip.h"
#include "game/save/records/WorldBossInfo.h"

COMPONENT(WorldBossBattle)

namespace {

constexpr float viewOfTheBoss = 6.3f;

// What was struck before the end may land this much later, and counts.
constexpr double lastHits = 0.6;

}  // namespace

// --- Setting up ---

void WorldBossBattle::SetStageInfo() { stageInfo = std::make_unique<WorldBossStageInfo>(); }

void WorldBossBattle::PreBattleWork() {
  BaseDungeonBattle::PreBattleWork();
  dungeonPage->Set(true).SetBest(DungeonModel::GetMyWorldBossInfo().damageScore);
}

// --- The fight ---

bool WorldBossBattle::SpawnEnemy() {
  enemySpawner->SpawnWorldBoss();
  if (const auto camera = CameraShakeBehaviour::Instance())
    camera->PlayShake("CameraShakeForBossAttack");
  // From farther off, so that all of it is seen.
  mainCameraBehaviour->SetMainCamSize(viewOfTheBoss, false);
  mainCameraBehaviour->isBossOrth = true;
  return true;
}

Task<> WorldBossBattle::GaugeTask(float duration) {
  const CancelSource cancel = ctsForGauge;
  for (const double end = Time::Game() + duration; Time::Game() < end;) {
    ShowTime(end - Time::Game(), duration);
    co_await NextFrame(cancel);
  }
  ShowTime(0, duration);
  // The pause menu may have been opened just now.
  co_await WaitUntil([this] { return isGameOn; }, cancel);
  OnTimeUp();
}

// --- Its end ---

void WorldBossBattle::OnEnterLoseStageBattle() {
  EndBattle();
  ShowResult().Forget();
}

Task<> WorldBossBattle::ShowResult() {
  co_await Delay(std::max(DefeatSeconds(), lastHits), ctsForScene);
  const double best = DungeonModel::GetMyWorldBossInfo().damageScore;
  const double total = Scenes::FindActive<WorldBossGaugeBar>()->GetTotalDamage();
  WorldBossModel::SetDamage(total);
  StageModel::LogPlayData(*stageInfo, startTime, 0, StageResult::Win, 0);

  if (!Answers<WorldBossFought>::Ask({*this, total, best})) GoHome();
}
