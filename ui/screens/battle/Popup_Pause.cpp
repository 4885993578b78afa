#include "ui/screens/battle/Popup_Pause.h"

#include <utility>

#include "engine/content/ContentType.h"

COMPONENT(Popup_Pause)

BasePopup& Popup_Pause::_Show() {
  isPlay = false;
  onEvent = nullptr;
  return BasePopup::_Show();
}

Popup_Pause& Popup_Pause::Set(const std::string& title) {
  frame->SetTitle(title);
  return *this;
}

BasePopup& Popup_Pause::_Hide() {
  Choose(PopupEventType::Close);
  return *this;
}

void Popup_Pause::Choose(PopupEventType choice) {
  if (std::exchange(isPlay, true)) return;
  BasePopup::_Hide();
  Raise(choice);
}
