#pragma once

#include "engine/ui/Box.h"

namespace Tandrel {

// Marks the texts that change to another renderer.
class TextUpgradeMarker : public Component {
 public:
  Box& Transform() const { return Box::Of(Owner()); }
};

}  // namespace Tandrel
