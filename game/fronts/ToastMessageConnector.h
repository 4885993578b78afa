#pragma once

#include <string>
#include <string_view>

#include "game/fronts/Connector.h"
#include "game/text/StringUtil.h"

class ToastMessage;

// Tells the player something in passing, in his language:
//
//   ToastMessageConnector::Tell("pass_not_reached", stage);
class ToastMessageConnector : public Connector<ToastMessage> {
 public:
  // The text of that key, with its placeholders filled.
  template <class... Args>
  static void Tell(std::string_view key, const Args&... args) {
    Message(Tandrel::StringUtil::GetString(key, args...));
  }
  static Ref<ToastMessage> Message(const std::string& message);

  static bool IsEmpty();
};
