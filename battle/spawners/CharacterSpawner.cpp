#include "battle/spawners/CharacterSpawner.h"

#include "engine/core/Log.h"

void CharacterSpawner::Set(Callback<bool()>, Vec3, Vec3, Ref<StageSO>) { NotBuiltYet("the party"); }
void CharacterSpawner::SetAndRespawnMc(Callback<bool()>, Vec3, Vec3, bool) {
  NotBuiltYet("the party");
}
void CharacterSpawner::DestroyCharacters() { NotBuiltYet("the party"); }
void CharacterSpawner::ResetCharacters(bool) { NotBuiltYet("the party"); }
void CharacterSpawner::EndBattle(float) { NotBuiltYet("the party"); }
void CharacterSpawner::SetMyCharacterMoveAnimation(bool) { NotBuiltYet("the party"); }
void CharacterSpawner::ChangeColleague() { NotBuiltYet("the party"); }
void CharacterSpawner::ChangeSpiritStone(int) { NotBuiltYet("the party"); }
void CharacterSpawner::HealFullHealth() { NotBuiltYet("the party"); }
void CharacterSpawner::Cheat(E_BattleCheat) { NotBuiltYet("the party"); }
