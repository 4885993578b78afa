#pragma once

#include "engine/core/Component.h"

// Tells in the log who was switched off, to find out by whom.
class DisableCheck : public Component {
 protected:
  void OnDisable() override;
};
