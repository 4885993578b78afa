#include "battle/pools/PoolableItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"

COMPONENT(PoolableItem)

void PoolableItem::SetDuration(float seconds) {
  duration = seconds;
  ctsForDuration.Cancel();
  GoBackLater(seconds, ctsForDuration.Renew()).Forget();
}

Task<> PoolableItem::GoBackLater(float seconds, CancelSource cancel) {
  co_await Delay(seconds, cancel);
  GoBack();
}

void PoolableItem::Release() { GoBack(); }

// The action is taken out first: what it does may lend the item out again.
void PoolableItem::GoBack() { std::exchange(onDestroy, {})(*this); }

void PoolableItem::OnEnable() {
  if (duration > 0) SetDuration(duration);
}

void PoolableItem::OnDisable() { ctsForDuration.Cancel(); }
