#include "battle/spawners/CharacterSpawner.h"

#include "engine/core/Log.h"

void CharacterSpawner::ChangeColleague() { NotBuiltYet("CharacterSpawner::ChangeColleague"); }

void CharacterSpawner::SetMyCharacterMoveAnimation(bool) {
  NotBuiltYet("CharacterSpawner::SetMyCharacterMoveAnimation");
}
