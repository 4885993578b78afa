#pragma once

#include <functional>
#include <stdexcept>
#include <vector>

#include "engine/core/SceneObject.h"

// Things that are used again and again instead of being made anew: enemies, projectiles, numbers.
// T is a component on their outermost object.
//
//   Pool<Wolf> wolves([] { return Ref(&Template("Wolf").MakeInactive<Wolf>()); });
//
//   Wolf& wolf = wolves.Get();
//   wolf.Owner().SetActive(true);
//   ...
//   wolf.Owner().SetActive(false);
//   wolves.Release(wolf);
//
// A pooled thing lives many lives, and nobody has to think of it. Whatever is tied to it, or to
// anything below it, while it is in use ends when it is released: a Ref that aims at it tests
// false, callbacks and event listeners fall silent, tweens stop, and flows of its own end where
// they wait. So an arrow never hits the wolf that rose in the body of its target, and a stun that
// outlasts its wolf does not hold the next one.
//
// Only what is tied once for all uses lasts: what the template links, what Find and its like
// return, and all that is tied in OnCreate and OnStart. So find parts and listen to them there.
// What begins with each use belongs into OnEnable or a method that sets the thing up; plain fields
// keep their values, and are set there too.
template <class T>
class Pool {
 public:
  // `make` gives a new one, best inactive. At most so many are kept while nobody uses them.
  explicit Pool(std::function<Ref<T>()> make, size_t most = 10000)
      : make(std::move(make)), most(most) {}

  // The one that came back last; a new one when none is left. It is as it came back: placing it and
  // switching it on is up to the caller.
  T& Get() {
    Ref<T> item;
    while (!item && !unused.empty()) {
      // It may have gone with its scene.
      if (unused.back() && !unused.back()->Owner().IsDoomed()) item = unused.back();
      unused.pop_back();
    }
    if (!item) item = make();
    item->Owner().BeginUse();
    return *item;
  }

  // Throws for one that is back already.
  void Release(T& item) {
    SceneObject& object = item.Owner();
    if (!object.IsInUse())
      throw std::logic_error("\"" + object.Name() + "\" was returned to its pool twice");
    object.EndUse();
    if (unused.size() < most)
      unused.push_back(Ref<T>::Lasting(&item));
    else
      object.Destroy();
  }

  int CountUnused() const { return static_cast<int>(unused.size()); }

 private:
  std::function<Ref<T>()> make;
  size_t most;
  std::vector<Ref<T>> unused;
};
