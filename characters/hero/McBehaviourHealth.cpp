/*
 * Carries the hero through hits, healing, pushes and death, and keeps the treasure effects that
 * shape his own hits. TakeDamage and Heal hand the new health to healthInfo, while ShowHealth
 * brings the bar, the number, the sound and any push after the hit's delay. Die tells the
 * listeners first and leaves the fall itself to ShowDeath. Most waits here hang on ctsForLife; the
 * slide has a source of its own, which each new push renews.
 */
#include <algorithm>
#include <cmath>

#include "battle/effects/HpBarHehavior.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/field/FieldSortingOrderSetter.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/hits/KnockBackInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/treasures/TreasureEffectInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McMode.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/system/Random.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/parts/SavedInventory.h"
#include "game/stats/StatusConnector.h"

using Tandrel::GameManager;

namespace {

constexpr double minDamage = 1;
constexpr float missScatter = 0.5f;
constexpr float overBar = 0.15f;
const Vec3 hitEffectHeight{0, 0.5f, 0};
constexpr double standUpDuration = 0.2;
constexpr double deathTimeScale = 0.5;
constexpr double deathSlowness = 0.9;
// Of depth, while he lies there.
constexpr int beforeHisFriends = 300;

}  // namespace

// --- What befalls him ---

void McBehaviour::TakeDamage(const std::shared_ptr<ActionInfo>& hit) {
  using enum FinalStatusType;
  const auto stat = [](FinalStatusType type) { return StatusConnector::GetValue(type); };
  const CheatSO& cheat = *GameManager::Instance().cheat;
  // His own hits do him no harm, and a dead hero takes no more of them.
  if (healthInfo->IsDead() || hit->IsMine() || cheat.ignoreEnemy()) return;
  // What still flies when the fight stops: a death now would not count, and he could not die again.
  if (!GameManager::Instance().CanUpdate()) return;
  // Forced damage outranks invincibility: with both cheats on he is still hurt. An
  // enemyForceDamage of -1 leaves the hit's own damage as it came.
  if (cheat.isForceDamage()) {
    if (cheat.enemyForceDamage != -1) hit->Damage = cheat.enemyForceDamage;
  } else if (cheat.invincible()) {
    return;
  }
  // Nobody harms him while he transforms.
  if (NowMode().IsUnbeatable()) return;
  // Evasion is asked before any damage is reckoned, so a miss leaves his health alone and is only
  // shown, after the hit's own delay.
  if (!hit->Lands(stat(Evasion))) return ShowMiss(hit->DelayDuration).Forget();

  const double critical =
      hit->SetCritical(stat(CriticalRateResistance), stat(CriticalDamageResistance));
  const double element = hit->SetElemantalMatchup(SavedInventory::Instance().attributeType());
  // Three stats are added into one armour before KeptShare sees them: 100, 20 and 30 meet the hit
  // as 150, not as three cuts in a row. Only the last depends on the hit's attribute.
  const double armour = stat(Defence) + stat(AllElementResistance) +
                        StatusConnector::GetElementValue(FireElementResistance, hit->Attribute);
  const double damage = hit->FinalDamage() * critical * element * hit->KeptShare(armour);
  // The fraction is dropped and at least 1 is taken: 12.9 costs 12, and 0.4 costs 1. So however
  // thick his armour, a hit that lands is felt.
  healthInfo->SetHealthPower(hit,
                             healthInfo->nowHealthPower - std::max(minDamage, std::trunc(damage)),
                             hit->DelayDuration);
}

// Holds back his walking alone. resumeActionTime stays as it was, so a push does not by itself
// keep him from striking.
void McBehaviour::KnockBack(const KnockBackInfo& info) {
  const float duration = info.knockBackActionDuration;
  const double until = Time::Game() + duration;
  auto& resumeMoveTime = NowMode().moveInfo->resumeMoveTime;
  // The later time wins. If he may walk again at 12 and this push ends at 11, he still waits until
  // 12.
  resumeMoveTime = std::max(resumeMoveTime, until);
  if (info.knockBackCharacterAngle != 0)
    // His body alone: the health bar stays where it can be read.
    Tween::Rotate(nowTransition, info.knockBackCharacterAngle, duration)
        .Ease(Ease::OutQuad)
        .OnComplete({nowTransition.Get(), [](TransitionSkillBehaviour& body) {
                       Tween::Rotate(body, 0, standUpDuration).Ease(Ease::OutBack);
                     }});
  // The new slide takes the place of the old one; otherwise both loops would run and their speeds
  // would add up.
  ctsForKnockBack.Cancel();
  // The distance is spread evenly over the time: 2 units in 0.5 seconds make a speed of 4.
  SlideBack(info.knockBackX / duration, until, ctsForKnockBack.Renew()).Forget();
}

// Pushes through the background frame by frame, each time by speed times the length of the frame,
// until game time reaches the end.
Task<> McBehaviour::SlideBack(float speed, double until, CancelSource cancel) {
  while (Time::Game() < until) {
    GameManager::Instance().Background()->KnockBackMc(speed * static_cast<float>(Time::Delta()));
    co_await NextFrame(cancel);
  }
}

// The rate is a share of full health, not of what he lacks. He is both source and target of the
// hit that carries the gain.
void McBehaviour::Heal(double rate) {
  const auto heal = std::make_shared<ActionInfo>(this, 0, 1, "");
  heal->Target = this;
  heal->SetCritical(DamegeEffectType::Heal);
  const double full = healthInfo->maxHealthPower;
  // Capped at full, and Damage then holds what was really gained: at 90 of 100, a rate of 0.25
  // gives 10, not 25.
  const double health = std::min(full, healthInfo->nowHealthPower + full * rate);
  heal->Damage = health - healthInfo->nowHealthPower;
  GameManager::Instance().nowBattle->EffectSpawner()->SpawnItem("EffectHeal", Owner().Position());
  healthInfo->SetHealthPower(heal, health, 0);
}

// Brings his full health in line with the stat. A rise gives him the added points too: from 1000
// to 1200 with 500 left, Heal gets 200 / 1200 and he ends at 700. A fall takes only what stands
// above the new full.
void McBehaviour::RefreshFullHealth() {
  const double full = StatusConnector::GetValue(FinalStatusType::HealthPower);
  const double gain = full - healthInfo->maxHealthPower;
  if (gain == 0 || healthInfo->IsDead()) return;
  // Must come before Heal, which measures both its share and its cap by this field.
  healthInfo->maxHealthPower = full;
  if (gain > 0) return Heal(gain / full);
  // This goes straight to the field without a hit, so the bar is set by hand on the next line.
  healthInfo->nowHealthPower = std::min(full, healthInfo->nowHealthPower);
  hpBar->SetHpBar(healthInfo->NowHealthPowerRate());
}

void McBehaviour::Die(float delayDuration) {
  if (!GameManager::Instance().CanUpdate()) return;
  // Passes the same 0 as McMode::Exit does when he leaves a form.
  SetSlowForTransition(0);
  onDead(delayDuration);
  ShowDeath(delayDuration).Forget();
}

Task<> McBehaviour::ShowDeath(float delay) {
  if (delay > 0) co_await Delay(delay, ctsForLife);
  NowMode().ChangeState(CharacterStateType::Dead, 0, false);
  // Whoever watches sees him fall: no friend stands before him, and no empty bar hangs over him.
  hpBar->Owner().SetActive(false);
  if (const auto order = Owner().Find<FieldSortingOrderSetter>()) order->Advance(beforeHisFriends);
  if (const auto camera = CameraShakeBehaviour::Instance())
    camera->PlayShake("CameraShakeForBossAttack");
  // The world holds its breath while he falls.
  Time::SetFactor(*this, deathTimeScale);
  // Waits in real time, so that the halved speed does not stretch the wait as well.
  co_await DelayReal(deathSlowness, ctsForLife);
  Time::SetFactor(*this, 1);
}

// --- What is seen of it ---

void McBehaviour::OnHealthPowerChanged(const std::shared_ptr<ActionInfo>& hit, double,
                                       double change, float delay) {
  ShowHealth(hit, change, delay).Forget();
}

Vec3 McBehaviour::NumberPosition() const {
  // Above his health bar, which it must not cover.
  const float aside = Random::InBall().x * GameConfig::Instance()->damageEffectRandomRadius;
  Vec3 position =
      Owner().Position() + CharacterSpineSO()->damageTextEffectLocalPosition + Vec3(aside, 0);
  // Beasts that strike in his place are taller.
  if (!isTransforming) position.y = std::max(position.y, hpBar->Owner().Position().y + overBar);
  return position;
}

Task<> McBehaviour::ShowHealth(std::shared_ptr<ActionInfo> hit, double change, float delay) {
  if (delay > 0) co_await Delay(delay, ctsForLife);
  // Read after the wait: if other hits came meanwhile, the bar shows his health as it is now, not
  // as this hit left it.
  hpBar->SetHpBar(healthInfo->NowHealthPowerRate());
  // With neither hit nor change, only the bar was to be refreshed. A hit that changed nothing goes
  // on and shows its 0.
  if (!hit && change == 0) co_return;
  IBattle& battle = *GameManager::Instance().nowBattle;
  if (const auto numbers = battle.HpEffectSpawner()) {
    if (hit)
      numbers->SpawnItem(std::abs(change), NumberPosition(), *hit);
    else
      numbers->SpawnItem(std::abs(change), NumberPosition());
  }
  if (change < 0) {
    SpineController()->PlaySound(CharacterSoundType::Damaged, nullptr);
    if (const auto& animator = SpineController()->ani) animator->SetTrigger("Damage");
  }
  if (!hit) co_return;
  if (!hit->DamageEffectName.empty())
    battle.EffectSpawner()->SpawnItem(hit->DamageEffectName, Owner().Position() + hitEffectHeight);
  // The dead are not pushed: a knock back would tilt the body and slide it while he falls.
  if (healthInfo->IsDead()) co_return;
  for (const auto& effect : hit->EffectInfos)
    if (const auto knockBack = std::dynamic_pointer_cast<KnockBackInfo>(effect))
      KnockBack(*knockBack);
}

Task<> McBehaviour::ShowMiss(float delay) {
  if (delay > 0) co_await Delay(delay, ctsForLife);
  const Vec3 aside{Random::Float(-missScatter, missScatter), 0};
  if (const auto numbers = GameManager::Instance().nowBattle->HpEffectSpawner())
    numbers->SpawnMiss(NumberPosition() + aside);
}

// --- Treasures ---

void McBehaviour::AddTreasureEffect(std::shared_ptr<TreasureEffectInfo> effect) {
  // A treasure counts once: the first effect with an identifier stays, and a later one with the
  // same is dropped.
  const auto isSame = [&](const auto& one) { return one->Identifier == effect->Identifier; };
  if (std::ranges::none_of(treasureEffects, isSame)) treasureEffects.push_back(std::move(effect));
}

void McBehaviour::RemoveTreasureEffect(std::string_view treasureId) {
  std::erase_if(treasureEffects, [&](const auto& one) { return one->Identifier == treasureId; });
}

void McBehaviour::EndTreasureEffects() {
  if (const auto stats = StatusConnector::Instance(); stats && !treasureEffects.empty())
    stats->Lend([&] {
      // The list is emptied before the first EndBattle runs, so an effect that takes itself off
      // meanwhile cannot disturb this loop.
      for (const auto& effect : std::exchange(treasureEffects, {})) effect->EndBattle();
    });
}

void McBehaviour::ApplyTreasureEffect(ActionInfo& hit, TreasureEffectApplyType type) const {
  // One may heal him or take itself off.
  const auto effects = treasureEffects;
  // Walks the copy, so an effect taken off midway is still applied this once.
  for (const auto& effect : effects) effect->ApplyEffect(hit, type);
}
