#pragma once

#include <functional>
#include <string>

#include "engine/core/Component.h"

namespace Orvik {

// Asks the player, where the system wants him to be asked, whether the game may send notifications.
class AndroidSettings : public Component {
 public:
  // The system's own questions. Left empty where there are none, as on a desktop.
  struct Permissions {
    std::function<bool(const std::string& permission)> isGranted;
    std::function<void(const std::string& permission)> ask;
  };
  static inline Permissions permissions;

  static void InitializeAndroidLocalPush();

 protected:
  void OnStart() override { InitializeAndroidLocalPush(); }
};

}  // namespace Orvik
