#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

// All that lives in the game just now, and the turns it takes in a frame.
class Scenes {
 public:
  // Changes to the scene assets/scenes/<name>.xml at the end of this frame: what is not kept goes,
  // then the new scene's objects are created and enabled in the file's order. Their start hooks run
  // first in the next frame, and then onLoaded is raised.
  static void Load(std::string name);
  static const std::string& Current();
  static bool IsLoading();
  static Event<const std::string&> onLoaded;

  // Objects without a parent, kept ones among them.
  static const std::vector<SceneObject*>& Roots() { return roots; }
  // By name, at any depth; an active one first.
  static Ref<SceneObject> Find(std::string_view name);
  // The first active component of that class or interface in tree order.
  template <class T>
  static Ref<T> FindActive() {
    for (const SceneObject* root : Roots())
      for (const Ref<T>& found : root->FindAllBelow<T>())
        if (found.template As<Component>()->IsActive()) return found;
    return nullptr;
  }
  template <class T>
  static std::vector<Ref<T>> FindAllActive() {
    std::vector<Ref<T>> active;
    for (const SceneObject* root : Roots())
      for (const Ref<T>& found : root->FindAllBelow<T>())
        if (found.template As<Component>()->IsActive()) active.push_back(found);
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
  // Ready for another run.
  static void Reset();

  // Fills a scene from its file.
  static void (*builder)(const std::string& name);

 private:
  friend class SceneObject;
  friend class Component;

  // Takes the component into the frame's turns, after those made before it.
  static void Enlist(Component& component);
  static void Delist(Component& component);
  static void Change();
  static void TellAll(const std::function<void(Component&)>& tell);

  static std::vector<SceneObject*> roots;
  // To go at the end of the frame: objects and single components.
  static std::vector<Object*> doomed;
};
