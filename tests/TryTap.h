#pragma once

#include <stdexcept>
#include <string_view>

#include "engine/driver/Driver.h"

// False when it is not on the screen, or something lies over it yet.
inline bool TryTap(Driver& screen, std::string_view name) {
  if (!screen.IsShown(name)) return false;
  try {
    screen.Tap(name);
    return true;
  } catch (const std::runtime_error&) {
    return false;
  }
}
