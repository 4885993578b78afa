#include "characters/forms/McBlackPantherMode.h"

#include <algorithm>

#include "battle/field/BackgroundBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/hits/KnockBackInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"

COMPONENT(McBlackPantherMode)

namespace {

// It lands this far before whoever stops it.
constexpr float landsBefore = 1;

}  // namespace

void McBlackPantherMode::Enter() {
  McTransitionBehaviour::Enter();
  schedules.Add(Time::Game() + GameConfig::Instance()->blackPantherKnockBackDelay,
                {this, &McBlackPantherMode::KnockBack});
}

void McBlackPantherMode::KnockBack() {
  GetAttackTargets(nullptr, targets);
  for (const auto& target : targets)
    if (const auto foe = target.As<EnemyBehaviour>()) {
      KnockBackInfo knock;
      knock.SetForBlackPanther();
      foe->KnockBack(knock);
    }
}

void McBlackPantherMode::Skill() {
  McTransitionBehaviour::Skill();
  Leap(ctsForAttack).Forget();
}

float McBlackPantherMode::LeapLength() {
  GetAttackTargets(nullptr, targets);
  const auto firm =
      std::ranges::find_if(targets, [](const auto& target) { return !target->CanKnockBack(); });
  if (firm == targets.end()) return GameConfig::Instance()->moveBlackPantherX;
  return std::max((*firm)->XPos() - XPos() - landsBefore, 0.f);
}

Task<> McBlackPantherMode::Leap(CancelSource cancel) {
  const auto& config = *GameConfig::Instance();
  float left = LeapLength();
  const float speed = left / config.blackPantherJumpDurationInAttack;
  co_await Delay(config.blackPantherJumpDelayInAttack, cancel);
  while (left > 0) {
    const float way = std::min(speed * static_cast<float>(Time::Delta()), left);
    PassField(way);
    left -= way;
    co_await NextFrame(cancel);
  }
  Tandrel::GameManager::Instance().Background()->CheckStop();
}

void McBlackPantherMode::Exit() {
  McTransitionBehaviour::Exit();
  ResetCamera();
}
