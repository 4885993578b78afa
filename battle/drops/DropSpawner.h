#pragma once

#include <string>

#include "battle/drops/DropActionInfo.h"
#include "battle/pools/PoolSpawner.h"

class DropItem;

// Lets the fallen leave something behind. Only for the eye: the battle pays when it is won.
class DropSpawner : public PoolSpawner {
 public:
  // Where gold and rubies fly to.
  Ref<SceneObject> trGold;
  Ref<SceneObject> trRuby;

  // So many seconds later: "Dice", "Ruby", or whatever else the battle drops.
  void SpawnItem(const std::string& identifier, float delay, Vec3 position);
  // A coin that goes on to the purse.
  void SpawnItem(const DropActionInfo& dropActionInfo, float delay);
  Ref<DropItem> SpawnItem(const DropActionInfo& dropActionInfo);
};
