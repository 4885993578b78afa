#include "battle/spawners/CharacterSpawner.h"

#include "engine/core/Log.h"

void CharacterSpawner::ChangeColleague() { NotBuiltYet("CharacterSpawner::ChangeColleague"); }
