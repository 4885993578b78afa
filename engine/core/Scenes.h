#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

// All that lives in the game just now, and the turns it takes in a frame.
class Scenes {
 public:
  // Changes to the scene assets/scenes/<name>.xml at the end of this frame: what is not kept goes,
  // then the new scene's objects are created and enabled in the file's order. Their start hooks run
  // first in the next frame, and then onLoaded is raised. Without such a scene all stays as it is,
  // with an error in the log.
  static void Load(std::string name);
  static const std::string& Current();
  static bool IsLoading();
  static PerRun<Event<const std::string&>> onLoaded;

  // Objects without a parent, kept ones among them.
  static const std::vector<SceneObject*>& Roots() { return roots; }
  // Every object there is, in tree order.
  static std::vector<SceneObject*> All();
  // By name, at any depth; an active one first.
  static Ref<SceneObject> Find(std::string_view name);
  // The first active component of that class or interface in tree order.
  template <class T>
  static Ref<T> FindActive() {
    const auto found = FindActive(&As<T>, 1);
    return found.empty() ? nullptr : static_cast<T*>(found.front());
  }
  template <class T>
  static std::vector<Ref<T>> FindAllActive() {
    std::vector<Ref<T>> active;
    for (void* found : FindActive(&As<T>, SIZE_MAX)) active.push_back(static_cast<T*>(found));
    return active;
  }

  // Set before the first teardown hook: services that create themselves on access no longer do.
  static bool IsQuitting();

  // --- For the frame loop, in this order ---

  static void Start();
  static void FixedUpdate();
  static void Update();
  static void LateUpdate();
  // Destroys what is to go and changes the scene if asked to.
  static void Bury();

  static void Pause(bool isPaused);
  static void Focus(bool hasFocus);
  // Tells everybody that the program ends, then destroys all.
  static void Quit();

  // Reads a scene's file and gives what makes its objects. Throws when there is no such scene.
  static std::function<void()> (*opener)(const std::string& name);

 private:
  friend class SceneObject;
  friend class Component;

  // The component as one of that class; null when it is none.
  template <class T>
  static void* As(Component& component) {
    return dynamic_cast<T*>(&component);
  }
  // The first so many.
  static std::vector<void*> FindActive(void* (*as)(Component&), size_t most);

  // Takes the component into the frame's turns, after those made before it.
  static void Enlist(Component& component);
  static void Delist(Component& component);
  static void BuryDoomed();
  static void Change();
  // Destroys all, or all that is not kept.
  static void Clear(bool withKept);
  static void TellAll(const char* hook, const std::function<void(Component&)>& tell);

  static std::vector<SceneObject*> roots;
  // To go at the end of the frame: objects and single components.
  static std::vector<Ref<Object>> doomed;
};
