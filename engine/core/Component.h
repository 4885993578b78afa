#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Maybe.h"
#include "engine/core/Object.h"
#include "engine/core/Ref.h"

class Drawable;
class SceneObject;

// What a scene object can do. A subclass overrides the hooks it needs; each runs by itself, so that
// one that fails is logged and stops nothing else.
class Component : public Object {
 public:
  ~Component() override;

  // The object it sits on. Asking once that is gone ends the callback or flow that asked.
  SceneObject& Owner() const;

  // A disabled component gets no updates; so does one whose object is not active.
  void SetEnabled(bool enabled);
  bool IsEnabled() const { return isEnabled; }
  bool IsActive() const { return isRunning; }

  // Takes the component off its object at the end of the frame.
  void Destroy();

  // Itself if it shows something: the renderer asks everybody, every frame.
  virtual Drawable* AsDrawable() { return nullptr; }

 protected:
  // As soon as it sits on its object, before content fills its fields: for a component that needs
  // another beside it.
  virtual void OnAttach() {}
  // Once, before whoever makes the component gets it; other components can find it by then.
  virtual void OnCreate() {}
  // Whenever it becomes active, first right after OnCreate.
  virtual void OnEnable() {}
  // Once, before the first update, so after whatever its maker set on it.
  virtual void OnStart() {}
  // Every frame while active.
  virtual void OnUpdate() {}
  // At fixed steps of game time.
  virtual void OnFixedUpdate() {}
  // Every frame, after everybody's updates, waits and tweens.
  virtual void OnLateUpdate() {}
  // Whenever it ceases to be active, also before OnDestroy.
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  // The app goes to the background or comes back.
  virtual void OnPause(bool isPaused) { static_cast<void>(isPaused); }
  virtual void OnFocus(bool hasFocus) { static_cast<void>(hasFocus); }
  // The program ends. Scenes::IsQuitting() is set before the first of these.
  virtual void OnQuit() {}

 private:
  friend class SceneObject;
  friend class Scenes;

  // Which of the frame's hooks the class overrides.
  struct Hooks {
    bool start = true;
    bool update = true;
    bool fixedUpdate = true;
    bool lateUpdate = true;
  };
  template <class T>
  static constexpr Hooks HooksOf();

  // How far its life has come. Only one that lives can be enabled.
  enum class Stage { Attached, Creating, Living, Ended };

  // Enables or disables it as its object and its own switch now ask for.
  void Refresh();
  // Its last hooks, unless it has had them or never had the first.
  void End();
  void Run(void (Component::*hook)(), const char* name);
  // For the log: "BattleGate::OnStart on "gate"".
  std::string NameOf(const char* hook) const;

  SceneObject* owner = nullptr;
  Hooks hooks;
  Stage stage = Stage::Attached;
  bool isEnabled = true;
  bool isDoomed = false;
  bool isRunning = false;
  bool isStarted = false;
};

template <class T>
constexpr Component::Hooks Component::HooksOf() {
  if constexpr (std::is_final_v<T>) {
    return {};
  } else {
    // A subclass may name protected hooks; their types tell which class they come from.
    struct Probe : T {
      static constexpr Hooks Find() {
        return {!std::is_same_v<decltype(&Probe::OnStart), void (Component::*)()>,
                !std::is_same_v<decltype(&Probe::OnUpdate), void (Component::*)()>,
                !std::is_same_v<decltype(&Probe::OnFixedUpdate), void (Component::*)()>,
                !std::is_same_v<decltype(&Probe::OnLateUpdate), void (Component::*)()>};
      }
    };
    return Probe::Find();
  }
}
