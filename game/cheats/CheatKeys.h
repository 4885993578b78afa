#pragma once

#include "engine/core/Component.h"

// Brings the developers' cheats to their keyboard, in development builds:
//
//   F1   one of every item that the player does not have
//   F2   no more cool times in this moment of the battle
class CheatKeys : public Component {
 protected:
  void OnUpdate() override;
};
