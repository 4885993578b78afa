#include "town/battle/TownFighter.h"

#include <cmath>

#include "characters/animation/SpineController.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "engine/field/FieldGroup.h"
#include "engine/motion/Tween.h"
#include "engine/system/Random.h"
#include "town/TownModel.h"
#include "town/battle/TownBattle.h"

COMPONENT(TownFighter)

namespace {

constexpr float walkSpeed = 1.6F;
constexpr double heroPause = 0.7, foePause = 2, allyPause = 1;
constexpr double fallSeconds = 0.5;

}  // namespace

void TownFighter::Init(TownBattle& newBattle, CharacterType newType,
                       const Ref<CharacterSpineSO>& looks, float range, float newFront) {
  battle = &newBattle;
  type = newType;
  front = newFront;
  const bool isFoe = type == CharacterType::Enemy;
  attackRange = range * (isFoe ? Random::Float(0.8F, 1.3F) : 1);
  hitsLeft = static_cast<int>(TownModel::GetCommon("FieldEnemyHitCountMin"));
  nowSpineController->SetAsset(looks);
  looks->PlaceShadow(*shadow);
  cts.Renew();
  Play("Idle");
  if (!isFoe) return;
  // From where the hero comes.
  Face(Owner().LocalPosition().x - 1);
  Owner().SetAlpha(0);
  Tween::Fade(Owner(), 1, 0.3);
  resumeActionTime = Time::Game() + 0.3;
}

void TownFighter::Play(const char* action) {
  nowSpineController->SetActionOrder(action, true, SpineController::ownTimeScale, 0, "", nullptr);
}

// All figures are drawn looking to the right.
void TownFighter::Face(float x) {
  const Vec3 scale = Owner().LocalScale();
  const float side = x < Owner().LocalPosition().x ? -1.F : 1.F;
  Owner().SetLocalScale({std::abs(scale.x) * side, scale.y, scale.z});
}

void TownFighter::OnUpdate() {
  group->sortingOrder = static_cast<int>(-Owner().LocalPosition().y * 100);
  if (willDead || !battle || Time::Game() < resumeActionTime) return;
  if (!target || target->WillDie()) target = battle->SearchTarget(*this);
  if (!target) return Play("Idle");
  const Vec3 now = Owner().LocalPosition();
  const Vec3 goal = target->Owner().LocalPosition();
  Face(goal.x);
  const Vec2 way{goal.x - now.x, goal.y - now.y};
  if (std::abs(way.x) <= attackRange) {
    Attack().Forget();
    return;
  }
  if (type != CharacterType::Enemy && now.x >= front) return Play("Idle");
  Play("Move");
  const auto step = walkSpeed * static_cast<float>(Time::Delta());
  Owner().SetLocalPosition({now.x + std::copysign(step, way.x), now.y, 0});
}

Task<> TownFighter::Attack() {
  resumeActionTime = Time::Game() + (type == CharacterType::Enemy       ? foePause
                                     : type == CharacterType::Colleague ? allyPause
                                                                        : heroPause);
  const auto looks = nowSpineController->GetCharacterSpineSO();
  if (looks->actionList.empty()) co_return;
  const std::string action = looks->actionList.front();
  const auto* order = nowSpineController->SetActionOrder(
      action, false, SpineController::ownTimeScale, 0, "Idle", nullptr);
  const double hitTime = order ? order->HitTime() : 0.2;
  co_await Delay(hitTime, cts);
  if (target && !target->WillDie()) target->TakeDamage();
}

void TownFighter::TakeDamage() {
  if (willDead) return;
  SceneObject& body = nowSpineController->Owner();
  const float size = nowSpineController->GetCharacterSpineSO()->defaultScale;
  body.SetLocalScale({size * 0.9F, size * 1.1F, 1});
  Tween::Scale(body, size, 0.15);
  if (type != CharacterType::Enemy || --hitsLeft > 0) return;
  willDead = true;
  Die().Forget();
}

Task<> TownFighter::Die() {
  Play("Dead");
  battle->DropCoins(Owner().Position());
  co_await Delay(fallSeconds, cts);
  Tween::Fade(Owner(), 0, 0.25);
  co_await Delay(0.25, cts);
  battle->OnEnemyDead(*this);
}
