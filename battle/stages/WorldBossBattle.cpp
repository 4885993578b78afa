/*
 * Runs the world boss battle, a race for damage against the clock. Setting up shows the full time,
 * spawning brings the boss and widens the view, and the gauge task counts down until it calls
 * OnTimeUp. Entering the lost state ends the battle and, after a pause, writes the player's record
 * and shows the result. SetStageInfo must have run before PreBattleWork, which reads the duration
 * from it.
 */
#include "battle/stages/WorldBossBattle.h"

#include <algorithm>

#include "battle/WorldBossInfo.h"
#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/stages/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "battle/stages/StageSO.h"
#include "battle/stages/WorldBossGaugeBar.h"
#include "battle/stages/WorldBossStageInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "framework/text/NumberDisplay.h"
#include "framework/time/DateTimeUtil.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/screens/dungeons/Page_DungeonBase.h"
#include "ui/screens/results/Popup_WorldBossResult.h"

COMPONENT(WorldBossBattle)

using Tandrel::NumberDisplay;

namespace {

constexpr float viewOfTheBoss = 6.3f;

}  // namespace

// --- Setting up ---

void WorldBossBattle::SetStageInfo() { stageInfo = std::make_unique<WorldBossStageInfo>(); }

void WorldBossBattle::PreBattleWork() {
  BaseDungeonBattle::PreBattleWork();
  dungeonPage->Set(true);
  ShowSeconds(stageInfo->duration);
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

// Counts down to a fixed end in game time, so uneven frames add up to no drift.
Task<> WorldBossBattle::GaugeTask(float duration) {
  const CancelSource cancel = ctsForGauge;
  for (const double end = Time::Game() + duration; Time::Game() < end;) {
    ShowSeconds(end - Time::Game());
    co_await NextFrame(cancel);
  }
  // The loop may leave a fraction of a second on display, so the zero is shown outright.
  ShowSeconds(0);
  // The pause menu may have been opened just now.
  co_await WaitUntil([this] { return isGameOn; }, cancel);
  OnTimeUp();
}

// --- Its end ---

void WorldBossBattle::OnEnterLoseStageBattle() {
  EndBattle();
  ShowResult().Forget();
}

// The old best is read before the record is overwritten, since the popup compares against it. With
// a best of 500 and a total of 800, the record becomes 800 and the popup gets 800, 500 and true.
// An equal total is no new best.
Task<> WorldBossBattle::ShowResult() {
  co_await Delay(stageSO->stageWaitForLoseMilliseconds / 1000.0, ctsForScene);
  // A new week's begins here, before its date changes.
  WorldBossInfo& record = DungeonModel::GetMyWorldBossInfo();
  record.lastPlayDate = DateTimeUtil::Now();
  const double best = record.damageScore;
  const double total = Scenes::FindActive<WorldBossGaugeBar>()->GetTotalDamage();
  record.damageScore = std::max(best, total);
  // Logged as a win although it is reached through the lost state.
  StageModel::LogPlayData(*stageInfo, startTime, 0, StageResult::Win, 0);

  // Without a popup there would be nothing to leave by, so the player is taken home at once.
  if (const auto popup = PopupConnector::Show<Popup_WorldBossResult>())
    popup->Set(NumberDisplay::Divided(total), NumberDisplay::Divided(best), total > best).Show();
  else
    GoHome();
}
