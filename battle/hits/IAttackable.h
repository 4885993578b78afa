#pragma once

#include <string>

#include "battle/units/CharacterType.h"

// Somebody who deals hits.
class IAttackable {
 public:
  virtual ~IAttackable() = default;
  // Tells apart whose stun or slow it is: "Mc" for the hero, a row's name for all others.
  virtual const std::string& AttackerId() const = 0;
  virtual ::CharacterType CharacterType() const = 0;
  virtual bool IsBoss() const = 0;
  // One plain attack, now.
  virtual void Attack() = 0;
};
