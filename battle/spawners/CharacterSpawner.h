#pragma once

#include "engine/core/Component.h"

// Brings the hero, his ally and his pet into the battle.
class CharacterSpawner : public Component {
 public:
  // The player has chosen another ally: it takes the place of the one that fights.
  void ChangeColleague();
  // The party starts or stops walking.
  void SetMyCharacterMoveAnimation(bool isMove);
};
