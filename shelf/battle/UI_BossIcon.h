#pragma once

#include "engine/core/Component.h"

// Calls the boss of an IBossBattle. Anywhere else it does nothing.
class UI_BossIcon : public Component {
 protected:
  void OnCreate() override;
};
