#pragma once

#include "engine/core/Enum.h"

namespace Orvik {

// Read as bits: on, selected, alarm.
ENUM(UIStateType, locked = 0, on = 1, selected = 2, onSelected = 3, alarm = 4)

class IUIStateObject {
 public:
  virtual ~IUIStateObject() = default;
  virtual void Set(UIStateType type) = 0;
};

}  // namespace Orvik
