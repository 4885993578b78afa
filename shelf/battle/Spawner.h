#pragma once

#include "battle/pools/PoolableItem.h"
#include "battle/pools/SpawnerSupporter.h"

// A spawner of one kind of things, with a pool of its own.
template <class T>
class Spawner : public Component {
 public:
  // Its own object when empty.
  Ref<SceneObject> spawnParent;
  Template prefab;
  FIELDS(spawnParent, prefab)

  T& GetItem() {
    if (!supporter) supporter.emplace(spawnParent ? spawnParent : &Owner(), prefab);
    T& item = supporter->GetItem();
    OnGetItem(item);
    return item;
  }

 protected:
  virtual void OnGetItem(T& item) {
    item.Owner().SetActive(true);
    item.SetDestroyAction(
        {this, [](Spawner& self, auto& gone) { self.OnItemDestroy(static_cast<T&>(gone)); }});
  }
  virtual void OnItemDestroy(T& item) {
    item.Owner().SetActive(false);
    supporter->Release(item);
  }

 private:
  std::optional<SpawnerSupporter<T>> supporter;
};
