#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"

// Something that a spawner hands out.
template <class T>
class IPoolable {
 public:
  virtual ~IPoolable() = default;
  // What takes it back.
  virtual void SetDestroyAction(Callback<void(T&)> onDestroy) = 0;
};

// A thing of battle that is used again and again: a foe, an effect, a number. It goes back by
// itself when its time is up, or when somebody releases it; engine/core/Pool.h tells what ends with
// that.
class PoolableItem : public Component, public IPoolable<PoolableItem> {
 public:
  // Of its pool's kinds, the one it is.
  std::string itemName;
  // Above 0, the seconds of game time that it stays from each activation on.
  float duration = 0;
  FIELDS(duration)

  void SetDestroyAction(Callback<void(PoolableItem&)> action) override {
    onDestroy = std::move(action);
  }
  // For this use only; its time begins anew.
  void SetDuration(float seconds);
  virtual void Release();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Task<> GoBackLater(float seconds, CancelSource cancel);
  void GoBack();

  Callback<void(PoolableItem&)> onDestroy;
  CancelSource ctsForDuration;
};
