/*
 * Starts the effects that hits bring and lets them run out in game time. Add leads to Begin, at
 * once or after a delay; Begin sends a knock-back straight on and lets the other kinds through
 * only if AddStatusEffectInfo accepts them. Stun, gravity and knock-back write the end times that
 * IsThrown and IsHelpless compare with the clock, while slow and burn run as tasks of their own.
 * OnEnable wipes the state and OnDisable takes down what is still shown, so a foe used again
 * starts afresh.
 */
#include "battle/foes/StatusEffects.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "battle/foes/EnemyBehaviour.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/KnockBackInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "engine/motion/Tween.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"

COMPONENT(StatusEffects)

void StatusEffects::OnCreate() { foe = Owner().Find<EnemyBehaviour>(); }

void StatusEffects::Add(std::shared_ptr<StatusEffectInfo> effect, float delay) {
  if (delay > 0)
    AddLater(std::move(effect), delay).Forget();
  else
    Begin(effect);
}

// Holds its own share of the effect, because the caller's may be gone before the wait is over.
Task<> StatusEffects::AddLater(std::shared_ptr<StatusEffectInfo> effect, float delay) {
  co_await Delay(delay);
  Begin(effect);
}

void StatusEffects::Begin(const std::shared_ptr<StatusEffectInfo>& effect) {
  // Another hit may have killed it meanwhile.
  if (foe->IsDead()) return;
  const auto type = effect->Type();
  // Goes past the list, so a knock-back is neither refused because of another effect nor keeps a
  // later one out.
  if (type == StatusEffectType::KnockBack) return KnockBack(static_cast<KnockBackInfo&>(*effect));
  if (!AddStatusEffectInfo(effect)) return;
  if (type == StatusEffectType::Stun) StunOn(static_cast<StunInfo&>(*effect));
  if (type == StatusEffectType::Gravity) GravityOn(static_cast<GravityInfo&>(*effect));
  if (type == StatusEffectType::Slow) SlowOn(std::static_pointer_cast<SlowInfo>(effect)).Forget();
  if (type == StatusEffectType::Burn) BurnOn(std::static_pointer_cast<BurnInfo>(effect)).Forget();
}

bool StatusEffects::AddStatusEffectInfo(const std::shared_ptr<StatusEffectInfo>& info) {
  const double now = Time::Game();
  // The only place where those that have run out are dropped; it must come before the test, or an
  // old one would still refuse a new one.
  std::erase_if(statusEffectInfos, [&](const auto& one) { return one->EndTime < now; });
  const bool isTaken = std::ranges::any_of(
      statusEffectInfos, [&](const auto& one) { return one->Identifier == info->Identifier; });
  // A refused effect leaves the one in force as it is and does not lengthen it.
  if (!isTaken) statusEffectInfos.push_back(info);
  return !isTaken;
}

// --- The effects ---

void StatusEffects::StunOn(const StunInfo& stun) {
  foe->StopAttack();
  const double end = Time::Game() + stun.Duration;
  // A stun never cuts a longer pause short: if the foe may act again at 12 and the stun ends at
  // 10, it stays 12.
  foe->Hold(std::max(foe->resumeActionTime(), end), end);
  helplessUntil = std::max(helplessUntil, end);
  Show("Effect_ElectricityLoop", stun.Duration).Forget();
}

Task<> StatusEffects::SlowOn(std::shared_ptr<SlowInfo> slow) {
  Show("Effect_WaterSlow", slow->Duration).Forget();
  slows.push_back(slow);
  SetPace();
  co_await Delay(slow->Duration);
  // Takes out just this slow; others still running keep their hold when the pace is worked out
  // again.
  std::erase(slows, slow);
  SetPace();
}

// Begins from the foe's own values each time, so slows that come and go in any order leave no
// trace. Attack speed is divided and move speed loses a share: a slow of 0.5 and 0.3 turns an
// attack speed of 2 into 4 and a move speed of 1 into 0.7, and a second one like it makes them 8
// and 0.49.
void StatusEffects::SetPace() {
  foe->attackInfo.attackSpeed = foe->enemyInfo.attackSpeed;
  foe->MoveInfo()->moveSpeed = foe->enemyInfo.moveSpeed;
  for (const auto& slow : slows) {
    foe->attackInfo.attackSpeed /= slow->AttackSpeedMultiplier;
    foe->MoveInfo()->moveSpeed *= 1 - slow->MoveSpeedMultiplier;
  }
}

void StatusEffects::GravityOn(const GravityInfo& gravity) {
  foe->Stagger(gravity.Duration);
  // It ends a flight.
  ShowFlight(false);
  helplessUntil = Time::Game() + gravity.Duration;
  // Adds the foe's own distance, so that those drawn to one point need not end up on the same
  // spot.
  const float goal = gravity.XPosition + foe->StandsBack();
  const float way = std::abs(Owner().Position().x - goal);
  // Speed sets the time unless the effect is shorter. A way of 3 at speed 6 takes 0.5 seconds; a
  // way of 12 would take 2, but with a duration of 1 it is covered in 1.
  Tween::MoveLocalX(this, goal, std::min(gravity.Duration, way / gravity.EnterSpeed))
      .Ease(Ease::OutQuad);
}

Task<> StatusEffects::BurnOn(std::shared_ptr<BurnInfo> burn) {
  Show("Effect_FireDamageLoop", burn->Duration).Forget();
  // The first tick falls at once: 3 seconds with 3 ticks burn at 0, 1 and 2.
  const float interval = burn->Duration / static_cast<float>(burn->DamageCount);
  for (int i = 0; i < burn->DamageCount; ++i) {
    Show("Effect_FireDamage", interval).Forget();
    // A new hit for each tick, so nothing that one tick changes in it carries over to the next.
    const auto tick =
        std::make_shared<ActionInfo>(McBehaviour::mc.As<IAttackable>(), 0, 1, std::string());
    tick->Target = foe;
    tick->Damage = burn->Damage;
    // Nobody dodges the fire that he stands in.
    tick->Accuracy = std::numeric_limits<double>::infinity();
    foe->UnderAttack(tick);
    co_await Delay(interval);
  }
}

void StatusEffects::KnockBack(const KnockBackInfo& knock) {
  // Asked here again, because KnockBack can also be called from outside without passing through
  // Begin.
  if (foe->IsBoss() || foe->IsDead()) return;
  foe->Stagger(knock.knockBackTotalDuration);
  // Both last for the whole time and not just the flight, so the foe is out of reach until it has
  // stood up again.
  immortalityTime = helplessUntil = Time::Game() + knock.knockBackTotalDuration;

  const double flight = knock.knockBackActionDuration;
  const float start = Owner().LocalPosition().x;
  ShowFlight(true);
  // knockBackX is either the place to land or a distance: from 2, a value of 1.5 ends at 3.5. The
  // foe itself moves along x, while height and turn belong to its figure alone.
  Tween::MoveLocalX(
      this, knock.isGoalX ? knock.knockBackX + foe->StandsBack() : start + knock.knockBackX, flight)
      .Ease(Ease::OutQuad)
      .OnComplete({this, [](StatusEffects& self) { self.ShowFlight(false); }});
  // Lifted and turned over by the blow, it finds its feet again.
  const Ref<SpineController> figure = foe->SpineController();
  Tween::MoveLocalY(figure, knock.knockBackY, flight / 2).Ease(Ease::OutQuad);
  // Waits for the rise to end: a flight of 0.6 goes up for 0.3 and down for 0.3.
  Tween::MoveLocalY(figure, 0, flight / 2).Ease(Ease::InQuad).Delay(flight / 2);
  // What is left for turning upright, 0.4 of a total of 1 with a flight of 0.6. The total must not
  // be shorter than the flight.
  const double rest = knock.knockBackTotalDuration - flight;
  Tween::Rotate(figure, knock.knockBackCharacterAngle, flight)
      .Ease(Ease::OutQuad)
      .OnComplete({figure.Get(), [rest](SpineController& self) {
                     Tween::Rotate(self, 0, rest).Ease(Ease::OutBack);
                   }});
}

bool StatusEffects::IsThrown() const { return immortalityTime > Time::Game(); }
bool StatusEffects::IsHelpless() const { return helplessUntil > Time::Game(); }

// --- What is seen of them ---

void StatusEffects::ShowFlight(bool isFlying) {
  if (foe->goKnockBack) foe->goKnockBack->SetActive(isFlying);
}

Task<> StatusEffects::Show(const char* effectName, float seconds) {
  const auto effects = Tandrel::GameManager::Instance().nowBattle->EffectSpawner();
  const auto effect = effects->SpawnItem(effectName, Owner().Position());
  if (!effect) co_return;
  // Hung on the foe so that it moves along with it.
  effect->Owner().SetParent(&Owner(), true);
  std::erase_if(shown, [](const auto& one) { return !one; });
  shown.push_back(effect);
  co_await Delay(seconds);
  // OnDisable or the effect's own end may have come during the wait, hence the second test.
  if (effect) effect->Release();
}

// --- Its lives ---

void StatusEffects::OnEnable() {
  statusEffectInfos.clear();
  slows.clear();
  immortalityTime = helplessUntil = 0;
}

void StatusEffects::OnDisable() {
  // The list is emptied before the first release, so nothing that a release sets off can change it
  // while it is walked.
  for (const auto& effect : std::exchange(shown, {}))
    if (effect) effect->Release();
}
