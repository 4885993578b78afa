#pragma once

#include <memory>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"

// What the panel of the battle buffs tells: an offer was taken, a slot chosen for it, the gauge is
// where it should be, a slot has shown what it holds, other offers are wanted.
ENUM(BattleBuffEventType, None = -1, Select = 0, Change = 1, Complete = 2, ShowComplete = 3,
     Reset = 4, End = 5)

struct BattleBuffEventData {
  // The offer, by its row's name.
  std::string identifier;
  // The slot; for the gauge, 1 when it is full.
  int value = 0;
};

using BattleBuffCallback =
    Callback<void(std::shared_ptr<BattleBuffEventData>, BattleBuffEventType)>;
