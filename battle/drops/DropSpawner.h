#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/pools/PoolSpawner.h"
#include "engine/core/Task.h"

class DropActionInfo;
class DropItem;

// Lets the fallen leave something behind, which then flies to the purse. Only for the eye: the
// battle pays when it is won.
class DropSpawner : public PoolSpawner {
 public:
  // The icons of the gold and the rubies that the player has.
  Ref<SceneObject> trGold;
  Ref<SceneObject> trRuby;

  // So many seconds later: "Dice", "Ruby", or whatever else the battle drops.
  void SpawnItem(const std::string& identifier, float delay, Vec3 position);
  // A coin, with a movement and a goal of its own.
  void SpawnItem(std::shared_ptr<DropActionInfo> dropActionInfo, float delay);
  Ref<DropItem> SpawnItem(std::shared_ptr<DropActionInfo> dropActionInfo);

  // The battle is won: what lies there, and what its last foes still drop, is in the purse before
  // the result covers the field.
  void Hurry();

 protected:
  void OnStart() override;

 private:
  Task<> SpawnLater(std::string identifier, float delay, Vec3 position);
  Task<> SpawnLater(std::shared_ptr<DropActionInfo> dropActionInfo, float delay);
  Ref<DropItem> ExecuteSpawnItem(const std::string& identifier, Vec3 position);
  // Lying on the field; none, which is told, when the pool has no such thing.
  Ref<DropItem> Get(const std::string& itemName);
  Task<> FlyLater(Ref<DropItem> item, std::shared_ptr<DropActionInfo> dropActionInfo);
  void OnEnemyDestroy(PoolableItem& item);
  // It has lain there for long enough: on to the purse.
  void Collect(PoolableItem& item);

  std::vector<Ref<DropItem>> lying;
  double hurryEnd = 0;
};
