/*
 * Keeps one spawner for each named kind of thing and lends items out through it. Init builds the
 * spawners and the map of names, and Get does so itself if the map is still empty. An item carries
 * its kind's name while on loan, and Release uses that name to find the way back.
 */
#include "battle/pools/PoolSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"

DATA_ASSET(PoolSO)

void PoolData::Init() {
  spawner = nullptr;
  Ref<SceneObject> parent;
  if (isUIItem) {
    parent = Scenes::Find(parentName);
    // The spawner stays null, so a later Get for this kind reports that there is no pool.
    if (!parent)
      return Log::Error("the pool of \"" + itemName + "\" has no parent \"" + parentName + "\"");
  } else {
    // A root that is about to be destroyed is passed over, or the new items would go down with it.
    for (SceneObject* root : Scenes::Roots())
      if (!parent && root->Name() == parentName && !root->IsDoomed()) parent = root;
    if (!parent) parent = &SceneObject::Create(parentName);
  }
  spawner = std::make_shared<SpawnerSupporter<PoolableItem>>(parent, prefab);
}

void PoolSO::Init() {
  dicPoolData = {};
  for (PoolData& data : poolDatas) {
    if (dicPoolData.Contains(data.itemName)) {
      // The first entry keeps the name.
      Fault("two kinds are called \"" + data.itemName + "\"");
      continue;
    }
    data.Init();
    if (data.prefab)
      dicPoolData[data.itemName] = &data;
    else
      Log::Warning("the pool of \"" + data.itemName + "\" has no template");
  }
}

SpawnerSupporter<PoolableItem>* PoolSO::GetSpawner(std::string_view itemName) {
  PoolData* data = dicPoolData.Get(itemName);
  return data ? data->spawner.get() : nullptr;
}

// Reads the list and not the map, so it also answers before Init, and says yes to a kind without a
// template.
bool PoolSO::Has(std::string_view itemName) const {
  return std::ranges::find(poolDatas, itemName, &PoolData::itemName) != poolDatas.end();
}

PoolableItem* PoolSO::Get(std::string_view itemName) {
  if (poolDatas.empty()) {
    Log::Error("pool " + Name() + " is empty: no \"" + std::string(itemName) + "\"");
    return nullptr;
  }
  if (dicPoolData.empty()) Init();
  const std::string_view name = Trim(itemName);
  auto* spawner = GetSpawner(name);
  if (!spawner) {
    Log::Error("there is no pool of \"" + std::string(itemName) + "\"");
    return nullptr;
  }
  PoolableItem& item = spawner->GetItem();
  // The trimmed name, since Release looks the pool up by exactly this.
  item.itemName = name;
  // Set again each time, because SetDuration may have changed it during the last use.
  item.duration = dicPoolData.Get(name)->duration;
  return &item;
}

void PoolSO::Release(PoolableItem& item) {
  if (auto* spawner = GetSpawner(item.itemName)) spawner->Release(item);
}
