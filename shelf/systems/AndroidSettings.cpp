/*
 * Asks for the notification permission once the component starts, if the system has a way to ask,
 * is new enough to need it and has not granted it yet.
 */
#include "shelf/systems/AndroidSettings.h"

#include <stdexcept>

#include "engine/content/ContentType.h"
#include "engine/core/TextValue.h"
#include "engine/system/Device.h"

namespace Orvik {

COMPONENT(AndroidSettings)

namespace {

// Up to this level, notifications need no permission.
constexpr int lastFreeLevel = 32;
constexpr const char* permission = "android.permission.POST_NOTIFICATIONS";

// "33" of "Android OS 13 / API-33 (TP1A)".
int ApiLevel(const std::string& description) {
  const size_t dash = description.find('-');
  int level = 0;
  if (dash == std::string::npos || !FromText(description.substr(dash + 1, 2), level))
    throw std::runtime_error("no API level in \"" + description + "\"");
  return level;
}

}  // namespace

void AndroidSettings::InitializeAndroidLocalPush() {
  // Comes first, so that a system without such questions never has its description read, which
  // could throw.
  if (!permissions.ask) return;
  // Level 32 ends here; 33 goes on to isGranted.
  if (ApiLevel(Device::OperatingSystem()) > lastFreeLevel && !permissions.isGranted(permission))
    permissions.ask(permission);
}

}  // namespace Orvik
