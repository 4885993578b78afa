#pragma once

#include "engine/core/Component.h"

// For developers: a tap on the button beside it stops all saving.
class UITest : public Component {
 protected:
  void OnStart() override;
};
