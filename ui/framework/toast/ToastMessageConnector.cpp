#include "ui/framework/toast/ToastMessageConnector.h"

#include "engine/core/Log.h"

bool ToastMessageConnector::IsEmpty() {
  if (!controller) Log::Warning("ToastMessage is Empty");
  return !controller;
}

Ref<ToastMessage> ToastMessageConnector::Message(const std::string&) {
  return NotBuiltYet("toasts"), nullptr;
}
