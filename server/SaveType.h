#pragma once

#include "engine/core/Enum.h"

// The parts of the player's state, each saved by itself. A part's name is also its key on the game
// server.
ENUM(SaveType, NONE = -1, Main = 0, Stage = 1, Currency = 2, Building = 3, Inventory = 4,
     Growth = 5, Purchase = 6, Quest = 7, Core = 8, GameEvent = 9)
