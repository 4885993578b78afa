#pragma once

#include <string>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class SceneObject;

// One thing that is dropped and flies to the purse. Times are in seconds.
class DropActionInfo {
 public:
  Vec3 spawnPosition;
  // A currency, as CurrencyType spells it, or another item's name.
  std::string dropItemName;
  bool isBoss = false;
  float dropDelay = 0;

  // It pops out in an arch of that height and lands so far away at most.
  float dropDuration = 0;
  float dropPopHeight = 0;
  Vec2 randomDistanceMax;

  // Then it flies to its place on the screen, in 1 / speed.
  bool hasUI = false;
  Ref<SceneObject> goalTransform;
  float dropMoveSpeedForUI = 0;
  // After lying there so long; or, above 0, at that moment of game time.
  float dropMoveDelay = 0;
  double dropUIUpTime = 0;
};
