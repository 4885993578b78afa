#pragma once

#include "battle/pools/PoolableItem.h"
#include "engine/core/Math.h"

class Text;

// Words that stand on the field for a moment. Whoever lends them out takes them back when their
// time is up.
class DamageEffect : public Component, public IPoolable<DamageEffect> {
 public:
  Ref<Text> textLabel;
  FIELDS(textLabel)

  void SetDestroyAction(Callback<void(DamageEffect&)> action) override {
    onDestroy = std::move(action);
  }
  // Without a taker they stay.
  void Set(Vec3 spawnPosition, int durationMilliSeconds);

 protected:
  void OnDisable() override { cts.Cancel(); }

 private:
  Task<> GoLater(double seconds, CancelSource cancel);

  Callback<void(DamageEffect&)> onDestroy;
  CancelSource cts;
};
