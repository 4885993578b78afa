/*
 * Fills a knock-back with the numbers for one kind of attacker, nearly all of them read from
 * GameConfig. A setter overwrites only the fields that its attacker needs, and the others keep
 * their defaults from the header. Use one setter on a fresh object, because a second one would mix
 * its values with those that the first left behind.
 */
#include "battle/hits/KnockBackInfo.h"

#include "engine/system/Random.h"
#include "game/root/GameConfig.h"

namespace {

constexpr float rhinoX = 5;
constexpr float defaultActionDuration = 0.3f;
constexpr float defaultTotalDuration = 0.5f;

float Within(Vec2 range) { return Random::Float(range.x, range.y); }

}  // namespace

void KnockBackInfo::SetTimes(float action, float total) {
  knockBackActionDuration = action;
  knockBackTotalDuration = total;
}

void KnockBackInfo::SetForBoss() {
  const auto& config = *GameConfig::Instance();
  knockBackX = config.knockBackBossX;
  knockBackY = 0;
  // Distance over speed: 3 units at 10 a second take 0.3 seconds. Both times are equal, so the
  // hold on the target ends together with the push.
  const float duration = config.knockBackBossX / config.knockBackBossSpeed;
  SetTimes(duration, duration);
  knockBackCharacterAngle = config.knockBackBossAngle;
}

void KnockBackInfo::SetForBlackPanther() {
  const auto& config = *GameConfig::Instance();
  // The x is a place on the field here, shifted by a random amount drawn anew on each call.
  isGoalX = true;
  knockBackX = config.knockBackBlackPantherX + Within(config.knockBackBlackPantherRandomRange);
  knockBackY = config.knockBackBlackPantherY;
  SetTimes(config.knockBackBlackPantherActionDuration, config.knockBackBlackPantherTotalDuration);
  knockBackCharacterAngle = config.knockBackBlackPantherCharacterAngle;
}

void KnockBackInfo::SetForMinotauros() {
  const auto& config = *GameConfig::Instance();
  isGoalX = true;
  // knockBackY is not set, so a fresh object keeps its 0.5.
  knockBackX = config.knockBackMinotaurosX + Within(config.knockBackMinotaurosRandomRange);
  SetTimes(config.knockBackMinotaurosActionDuration, config.knockBackMinotaurosTotalDuration);
  knockBackCharacterAngle = config.knockBackMinotaurosCharacterAngle;
}

void KnockBackInfo::SetForWolf() {
  const auto& config = *GameConfig::Instance();
  // A distance from where the target stands, not a place on the field.
  isGoalX = false;
  knockBackX = config.knockBackX;
  SetTimes(config.knockBackActionDuration, config.knockBackTotalDuration);
  knockBackCharacterAngle = config.knockBackCharacterAngle;
}

// The caller names the place. The target stays unable to act for 0.5 seconds, 0.2 longer than the
// action lasts.
void KnockBackInfo::SetForDefault(float x) {
  isGoalX = true;
  knockBackX = x;
  SetTimes(defaultActionDuration, defaultTotalDuration);
  knockBackCharacterAngle = GameConfig::Instance()->knockBackCharacterAngle;
}

void KnockBackInfo::SetForGorilla() {
  const auto& config = *GameConfig::Instance();
  knockBackX = config.knockBackGorillaX;
  SetTimes(config.knockBackGorillaActionDuration, config.knockBackGorillaTotalDuration);
}

void KnockBackInfo::SetForRhino() {
  const auto& config = *GameConfig::Instance();
  isGoalX = true;
  knockBackX = rhinoX;
  SetTimes(config.knockBackRhinoActionDuration, config.knockBackRhinoTotalDuration);
  knockBackCharacterAngle = config.knockBackRhinoCharacterAngle;
}

void KnockBackInfo::SetForKnightCat() {
  const auto& config = *GameConfig::Instance();
  isGoalX = true;
  knockBackX = config.knockBackKnightCatX;
  SetTimes(config.knockBackKnightCatActionDuration, config.knockBackKnightCatTotalDuration);
  knockBackCharacterAngle = config.knockBackKnightCatCharacterAngle;
}
