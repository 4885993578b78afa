#include "game/fronts/ToastMessageConnector.h"

#include "ui/kit/toast/ToastMessage.h"

bool ToastMessageConnector::IsEmpty() {
  return IsMissing("ToastMessage is Empty", LogLevel::Error);
}

Ref<ToastMessage> ToastMessageConnector::Message(const std::string& message) {
  return Forward(IsEmpty(), [&](ToastMessage& panel) { panel.Message(message); });
}
