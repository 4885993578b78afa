#pragma once

#include "engine/core/Object.h"

namespace Orvik {

// Marks a class as a model: the state and rules of one part of the game.
class ModelBase : public Object {};

}  // namespace Orvik
