#pragma once

#include "engine/core/Component.h"

// Writes the game's version into the text beside it.
class VersionText : public Component {
 protected:
  void OnStart() override;
};
