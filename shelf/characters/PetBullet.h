#pragma once

#include <memory>

#include "battle/pools/PoolableItem.h"
#include "engine/core/Math.h"

class ActionInfo;

// A spark that flies after its target until it has it, and strikes it then. Whoever lends it out
// takes it back when it reports its end.
class PetBullet : public Component, public IPoolable<PetBullet> {
 public:
  // It strikes the hit's target when it has come to the object.
  void Set(SceneObject& target, Vec3 origin, std::shared_ptr<ActionInfo> ad);
  void SetDestroyAction(Callback<void(PetBullet&)> action) override {
    onDestroy = std::move(action);
  }

 protected:
  void OnUpdate() override;

 private:
  void End();

  Ref<SceneObject> target;
  std::shared_ptr<ActionInfo> actionData;
  float speed = 10;
  // Then it gives up.
  double destoryTime = 0;
  Callback<void(PetBullet&)> onDestroy;
};
