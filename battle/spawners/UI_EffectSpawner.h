#pragma once

#include <memory>
#include <string>

#include "battle/effects/EffectBase.h"
#include "battle/pools/PoolSpawner.h"
#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"

class DropActionInfo;

// Icons that fly over the screen to the counter of what the player gains. Every battle has one, and
// the town.
class UI_EffectSpawner : public PoolSpawner {
 public:
  // Where an icon of that kind flies to; none when there is no such place.
  Ref<SceneObject> GetGoalTransformByName(const std::string& dropItemName) const;
  // One icon from an object of the field or of the screen. Without a goal it finds its own. `haste`
  // is how much faster than usual it flies.
  void SpawnDropItemDefault(const std::string& dropItemName, SceneObject& spawnPositionTransform,
                            Ref<SceneObject> goalTransform, float haste = 1);
  // Above popups.
  void SpawnDropItemPopup(const std::string& dropItemName, SceneObject& spawnPositionTransform,
                          Ref<SceneObject> goalTransform);
  // What the player has been given: a few icons of each kind fly to their counters, above popups.
  static void ShowPayment(const OrderedMap<int64_t>& items, const Ref<SceneObject>& from);
  // One of the pool's items from a point of the screen, in pixels.
  void SpawnDropItem(const std::string& itemName, Vec2 screenPosition,
                     std::shared_ptr<DropActionInfo> dropActionInfo);
  Ref<EffectBase> SpawnItem(const std::string& itemName, Vec2 screenPosition);

 private:
  void Fly(const char* itemName, const std::string& dropItemName, const SceneObject& from,
           Ref<SceneObject> goal, float haste);
};
