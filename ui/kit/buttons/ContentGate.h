#pragma once

#include "tables/common/GateName.h"

// What buttons and slots ask whose content opens in the course of the game.
class ContentGate {
 public:
  static bool IsOpen(const GateName& content);
  // For a tap on what is closed: tells the player what he has to do first.
  static void TellWhyClosed(const GateName& content);
};
