#include "engine/core/Component.h"

#include "engine/core/Failure.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"

Component::~Component() {
  if (owner) --owner->WholeLife().users;
}

SceneObject& Component::Owner() const {
  if (!owner || owner->IsGone()) ThrowEmptyRef(typeid(SceneObject));
  return *owner;
}

void Component::SetEnabled(bool enabled) {
  isEnabled = enabled;
  Refresh();
}

void Component::Refresh() {
  bool shouldRun = stage == Stage::Living && isEnabled && !IsGone() && owner->isActive;
  // What is on its way out gets no new turn.
  if (!isRunning && (isDoomed || owner->IsDoomed())) shouldRun = false;
  if (shouldRun == isRunning) return;
  isRunning = shouldRun;
  if (shouldRun)
    Run(&Component::OnEnable, "OnEnable");
  else
    Run(&Component::OnDisable, "OnDisable");
}

void Component::End() {
  const Stage before = std::exchange(stage, Stage::Ended);
  Refresh();
  if (before == Stage::Creating || before == Stage::Living) Run(&Component::OnDestroy, "OnDestroy");
}

void Component::Run(void (Component::*hook)(), const char* hookName) {
  Guard([&] { (this->*hook)(); }, [&] { return NameOf(hookName); });
}

std::string Component::NameOf(const char* hook) const {
  return TypeName(typeid(*this)) + "::" + hook + " on \"" + owner->Name() + "\"";
}

void Component::Destroy() {
  if (isDoomed || IsGone()) return;
  isDoomed = true;
  Scenes::doomed.push_back(Ref<Object>::Lasting(this));
}
