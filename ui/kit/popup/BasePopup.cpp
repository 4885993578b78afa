/*
 * Tells a popup's opener when it is shown and when it is gone, through the one callback in
 * onChange.
 */
#include "ui/kit/popup/BasePopup.h"

#include <utility>

#include "engine/core/SceneObject.h"
#include "game/fronts/PopupConnector.h"

BasePopup& BasePopup::_SetStateChange(PopupStateCallback value) {
  onChange = std::move(value);
  return *this;
}

// Takes the place of a listener set with _SetStateChange, as both use onChange.
BasePopup& BasePopup::WhenHidden(Callback<void()> call) {
  return _SetStateChange([call = std::move(call)](PopupStateType state) {
    if (state == PopupStateType::Hide) call();
  });
}

BasePopup& BasePopup::_Show() {
  onChange(PopupStateType::Show);
  return *this;
}

BasePopup& BasePopup::_Hide() {
  // Closed first, so that the listener hears of it afterwards.
  PopupConnector::Close(*this);
  // Once, however often it is closed.
  std::exchange(onChange, nullptr)(PopupStateType::Hide);
  return *this;
}

bool BasePopup::_SetBackScreen(bool value) {
  if (!backScreen) return false;
  backScreen->SetActive(value);
  return true;
}
