#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "battle/pools/PoolableItem.h"
#include "battle/pools/SpawnerSupporter.h"
#include "engine/content/DataAsset.h"
#include "engine/core/IndexedMap.h"

// One kind of things in a pool.
struct PoolData {
  std::string itemName;
  // The object at the top of the scene that they hang under, made if there is none; for things of
  // the screen one that is there, at any depth.
  std::string parentName;
  bool isUIItem = false;
  Template prefab;
  // How long each stays; 0 until it is released.
  float duration = 0;
  FIELDS(itemName, parentName, isUIItem, prefab, duration)

  std::shared_ptr<SpawnerSupporter<PoolableItem>> spawner;

  void Init();
};

// A pool of battle: which kinds of things it lends out by name.
//
//   <PoolSO groupName="Effects">
//     <poolDatas itemName="HitClaw" parentName="Effects" prefab="HitClaw" duration="0.5"/>
//   </PoolSO>
class PoolSO : public DataAsset {
 public:
  // Of the object that holds its spawner.
  std::string groupName;
  std::vector<PoolData> poolDatas;
  FIELDS(groupName, poolDatas)

  // Begins anew in the scene that is there now.
  void Init();
  // One to use, inactive; null, which is told, for an unknown name.
  PoolableItem* Get(std::string_view itemName);
  bool Has(std::string_view itemName) const;
  SpawnerSupporter<PoolableItem>* GetSpawner(std::string_view itemName);
  void Release(PoolableItem& item);

 private:
  IndexedMap<PoolData*> dicPoolData;
};
