#pragma once

#include "engine/content/Template.h"
#include "engine/core/Pool.h"

// Things of one kind, made from a template under one object.
template <class T>
class SpawnerSupporter {
 public:
  SpawnerSupporter(Ref<SceneObject> spawnParent, Template prefab)
      : spawnParent(spawnParent),
        pool([=] { return Ref<T>(&prefab.MakeInactive<T>(spawnParent.Get())); }) {}

  // Inactive, in its place among the others.
  T& GetItem() {
    T& item = pool.Get();
    if (item.Owner().Parent() != spawnParent.Get()) item.Owner().SetParent(spawnParent.Get());
    return item;
  }
  void Release(T& item) { pool.Release(item); }
  int CountUnused() const { return pool.CountUnused(); }

 private:
  Ref<SceneObject> spawnParent;
  Pool<T> pool;
};
