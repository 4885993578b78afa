#include "ui/kit/toast/ToastMessageConnector.h"

#include "engine/core/Log.h"
#include "ui/kit/toast/ToastMessage.h"

bool ToastMessageConnector::IsEmpty() {
  if (!controller) Log::Warning("ToastMessage is Empty");
  return !controller;
}

Ref<ToastMessage> ToastMessageConnector::Message(const std::string& message) {
  return Forward(IsEmpty(), [&](ToastMessage& panel) { panel.Message(message); });
}
