#pragma once

#include <string_view>

#include "engine/core/Component.h"

class Box;

// A counter to which icons fly when the player gets what it counts.
class DropGoal : public Component {
 public:
  virtual bool Counts(std::string_view item) const = 0;
  // Where they fly to; empty without an icon.
  virtual Ref<Box> rtIcon() const = 0;
  // Something has reached it.
  virtual void DropGet() = 0;
};
