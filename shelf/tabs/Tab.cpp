/*
 * Switches the looks of a tab on and off; selected and locked exclude each other.
 */
#include "shelf/tabs/Tab.h"

#include <utility>

#include "engine/content/ContentType.h"

COMPONENT(Tab)

namespace {

void Show(const Ref<SceneObject>& look, bool isOn) {
  // A tab may lack any of its looks.
  if (look) look->SetActive(isOn);
}

}  // namespace

Tab& Tab::Set() {
  Init();
  return TurnOn(false).SetAlarm(false);
}

Tab& Tab::TurnOn(bool isOn) {
  Show(select, isOn);
  // Even TurnOn(false) takes the lock away.
  Show(lockObj, false);
  return *this;
}

Tab& Tab::Lock(bool isLock) {
  // Lock(false) shows the tab as selected, just as TurnOn(true) does.
  Show(select, !isLock);
  Show(lockObj, isLock);
  return *this;
}

Tab& Tab::SetAlarm(bool isOn) {
  Show(alarm, isOn);
  return *this;
}

Tab& Tab::SetClick(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}
