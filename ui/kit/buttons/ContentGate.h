#pragma once

enum class E_Limitation : int;


// What buttons and slots ask whose content opens in the course of the game. NONE is always open.
class ContentGate {
 public:
  static bool IsOpen(E_Limitation content);
  // For a tap on what is closed: tells the player what he has to do first.
  static void TellWhyClosed(E_Limitation content);
};
