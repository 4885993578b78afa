/*
 * Puts the words in their place and, if there is a taker, hands them back after the given time.
 */
#include "shelf/battle/DamageEffect.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"

COMPONENT(DamageEffect)

void DamageEffect::Set(Vec3 spawnPosition, int durationMilliSeconds) {
  Owner().SetPosition(spawnPosition);
  if (!onDestroy) return;
  // Ends an earlier wait, which would otherwise take the words away too soon.
  cts.Cancel();
  GoLater(durationMilliSeconds / 1000.0, cts.Renew()).Forget();
}

Task<> DamageEffect::GoLater(double seconds, CancelSource cancel) {
  co_await Delay(seconds, cancel);
  // Emptied before the call, so the action runs once for each time it is set.
  std::exchange(onDestroy, {})(*this);
}
