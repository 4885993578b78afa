#pragma once

#include <memory>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

// What the roulette tells: a slot was tapped, has come to rest, or the coins have been shown.
ENUM(RouletteEventType, None = -1, Click = 0, ChangeSkillBuffIcon = 1, ShowComplete = 2, End = 3)

struct RouletteEventData {
  std::string identifier;
  // The slot.
  int value = 0;
};

using RouletteCallback = Callback<void(std::shared_ptr<RouletteEventData>, RouletteEventType)>;
