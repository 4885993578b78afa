/*
 * Turns blows against the world boss into counts on a gauge bar instead of lost health. Set reads
 * the boss's damage and the bar's health from the dungeon table and must run before any blow, for
 * both directions rest on it: GetAttackActionInfo hands out the fixed damage, and UnderAttack
 * sends what it takes through Count to the bar.
 */
#include "battle/foes/WorldBossBehaviour.h"

#include <cmath>

#include "battle/dungeons/WorldBossGaugeBar.h"
#include "battle/effects/HpBarHehavior.h"
#include "battle/hits/ActionInfo.h"
#include "battle/units/AttackOrderInfo.h"
#include "characters/animation/CharacterSpineSO.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Animator.h"
#include "game/stats/StatusConnector.h"
#include "tables/dungeons/DB_DungeonCommon.h"

COMPONENT(WorldBossBehaviour)

namespace {

constexpr float reach = 99;
constexpr float secondsToAttack = 2;

// The name is a template argument, so it has to be known when the code is compiled.
template <NeededName name>
double Constant() {
  return DB_DungeonCommon::Need<name>().value();
}

}  // namespace

void WorldBossBehaviour::Set(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& given) {
  // Found first, since InitHp needs it just below; an active bar must be in the scene by then.
  gaugeBar = Scenes::FindActive<WorldBossGaugeBar>();
  // Worked out once: 100 with a multiplier of 1.5 makes every blow 150.
  attackDamageNow = Constant<"worldBossDamageMin">() * Constant<"worldBossDamageMultiplier">();
  gaugeBar->InitHp(Constant<"worldBossHpMin">(), Constant<"worldBossHpMutiplier">());
  attackCount = 0;

  // A copy, because the caller's info is const and three of its values are replaced.
  EnemyInfo info = given;
  info.attackRange = reach;
  info.attackSpeed = secondsToAttack;
  // Nothing ever takes it; with none, those who aim would take the boss for dead.
  info.hp = 1;
  SetInfo(info);
  PreSet(cs);
  hpBar->Owner().SetActive(false);
}

float WorldBossBehaviour::XPos() const { return Owner().Position().x; }

std::shared_ptr<ActionInfo> WorldBossBehaviour::GetAttackActionInfo(const AttackOrderInfo& attack) {
  // Counts blows when they are made, not when they land.
  ++attackCount;
  auto hit = std::make_shared<ActionInfo>(this, 0, 1, attack.actionOrder->hitEffectName);
  hit->Target = McBehaviour::mcForTarget;
  hit->Damage = attackDamageNow;
  hit->DelayDuration = attack.hitTime;
  return hit;
}

void WorldBossBehaviour::UnderAttack(const std::shared_ptr<ActionInfo>& hit) {
  if (IsIgnoreCheat(*hit)) return;
  // No evasion, critical or armour is reckoned here, only the bonus against bosses: 200 with a
  // bonus of 1.5 counts 300.
  const double damage =
      hit->FinalDamage() * StatusConnector::GetValue(FinalStatusType::BossEnemyAttackDamage);
  // Not waited for: ShowHit gets the hit at once, while the gauge moves only when the delay is
  // over.
  Count(damage, hit->DelayDuration).Forget();
  ShowHit(*hit, std::abs(damage));
}

Task<> WorldBossBehaviour::Count(double damage, float delay) {
  if (delay > 0) co_await Delay(delay);
  gaugeBar->TakeDamage(damage);
}
