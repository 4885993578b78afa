/*
 * Dresses the card for the boss of the running normal stage when it is enabled, then slows the
 * game for a moment. SlowDown starts a timer that calls Restore. Disabling calls it too, so the
 * game does not stay slow when the card goes early.
 */
#include "ui/hud/battle/BossVsPopup.h"

#include <algorithm>

#include "battle/stages/NormalStage.h"
#include "battle/stages/NormalStageInfo.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"
#include "engine/ui/Image.h"
#include "framework/sound/SoundManager.h"
#include "game/root/GameManager.h"
#include "tables/stages/DB_Stage.h"

COMPONENT(BossVsPopup)

namespace {

constexpr double almostStill = 0.01;

}  // namespace

void BossVsPopup::OnEnable() {
  const auto battle = Tandrel::GameManager::Instance().nowBattle.As<NormalStage>();
  // Without a normal stage or a boss there is no sound and no slowing.
  if (!battle || battle->StageInfo()->bossSO.empty()) return;
  const NormalStageInfo& stage = *battle->StageInfo();

  // In the order of the attributes sprites: Wind is at 2 and takes attributes[2]. An element that
  // is not here leaves the icon unchanged.
  constexpr AttributeType marked[] = {AttributeType::Fire, AttributeType::Water,
                                      AttributeType::Wind, AttributeType::Electric,
                                      AttributeType::Neutral};
  const auto element = std::ranges::find(marked, stage.stageData->attributeType());
  if (element != std::end(marked)) icon->SetSprite(attributes.at(element - marked));

  if (!bossSpine) bossSpine = Owner().Find<Skeleton>();
  const auto boss = CharacterSpineLoaderSO::GetSpine(stage.bossSO);
  boss->Dress(*bossSpine);
  if (!boss->defaultAnimationName.empty())
    bossSpine->SetAnimation(0, boss->defaultAnimationName, true);
  SoundManager::Instance().PlaySfx("Sfx_Boss");
  SlowDown();
}

void BossVsPopup::SlowDown() {
  if (Time::Scale() <= almostStill) return;
  // Its own factor: who stops or hurries the game meanwhile is not undone by its end.
  Time::SetFactor(*this, almostStill);
  // Counted in real time: on the slowed clock 1.5 seconds would last 150.
  schedule = Tween::Call(scheduleTime, {this, &BossVsPopup::Restore}).RealTime();
}

void BossVsPopup::Restore() {
  schedule.Kill();
  Time::SetFactor(*this, 1);
}
