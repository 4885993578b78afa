#include "engine/core/Component.h"

#include "engine/core/Failure.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"

Component::~Component() {
  if (owner) --owner->GetLife().flows;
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
  bool shouldRun = isCreated && isEnabled && !IsGone() && owner->isActive;
  // What is on its way out gets no new turn.
  if (!isRunning && (isDoomed || owner->IsDoomed())) shouldRun = false;
  if (shouldRun == isRunning) return;
  isRunning = shouldRun;
  if (shouldRun)
    Run(&Component::OnEnable, "OnEnable");
  else
    Run(&Component::OnDisable, "OnDisable");
}

void Component::Run(void (Component::*hook)(), const char* hookName) {
  Guard(
      [&] { (this->*hook)(); },
      [&] { return TypeName(typeid(*this)) + "::" + hookName + " on \"" + owner->Name() + "\""; });
}

void Component::Destroy() {
  if (isDoomed || IsGone()) return;
  isDoomed = true;
  Scenes::doomed.push_back(this);
}
