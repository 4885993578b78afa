#pragma once

#include <typeinfo>

#include "engine/core/Component.h"
#include "engine/core/Scenes.h"

// From the template of its name, or else on an object of its own.
void MakeService(const std::type_info& type, void (*addTo)(SceneObject& object));

// A service of which there is one: made on first use if no scene brought it, from the template of
// its name if there is one, and kept across scene changes. A second copy destroys itself. Once the
// program is quitting none is made any more, and asking for one that is gone ends the callback that
// asks.
template <class T>
class Singleton : public Component {
 public:
  static T& Instance() {
    if (!instance) CreateInstance();
    // As the base: a service's own members may bear the same names.
    Singleton& base = *instance;
    if (!base.initialized) {
      base.initialized = true;
      base.Initialize();
    }
    return *instance;
  }
  // Whether there is one, without making it.
  static bool Exists() { return static_cast<bool>(instance); }

 protected:
  // A service that overrides this calls the base first, and goes on only if IsInstance().
  void OnCreate() override {
    Owner().KeepAcrossScenes();
    if (!instance) {
      const Ref<T> older = Scenes::FindActive<T>();
      instance = older ? older : Ref<T>(static_cast<T*>(this));
      Instance();
    } else if (!IsInstance() && Scenes::FindActive<T>()) {
      Owner().Destroy();
    }
  }
  // One-time set-up, on first access or at creation, whichever comes first.
  virtual void Initialize() {}

  bool IsInstance() const { return instance.Get() == this; }

 private:
  static void CreateInstance() {
    instance = Scenes::FindActive<T>();
    // Its creation hook records it, before anybody else can ask.
    if (!instance) MakeService(typeid(T), [](SceneObject& object) { object.Add<T>(); });
  }

  static inline Ref<T> instance;
  bool initialized = false;
};
