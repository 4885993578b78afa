#pragma once

#include <string>

#include "game/fronts/Connector.h"

class ToastMessage;

// Tells the player something in passing, in his language:
//
//   ToastMessageConnector::Message(StringUtil::GetString("toast_lack_currency"));
class ToastMessageConnector : public Connector<ToastMessage> {
 public:
  static Ref<ToastMessage> Message(const std::string& message);

  static bool IsEmpty();
};
