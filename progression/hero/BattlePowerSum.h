#pragma once

#include <string>

#include "engine/system/BigInteger.h"

// How strong the hero's side is, in one number: what the hero and all that fights with him deal,
// and how much he can take. Players see it and rankings compare it, so every step is rounded the
// same way for everybody.
class BattlePowerSum {
 public:
  static BigInteger CharacterPower();
  static BigInteger ColleaguePower();
  static BigInteger SpiritPower();
  static BigInteger SkillPower();
  static BigInteger HealthPower();

  // What one of them adds, at the player's level, once it is in a slot.
  static BigInteger PowerOfStone(const std::string& identifier);
  static BigInteger PowerOfSkill(const std::string& identifier);
};
