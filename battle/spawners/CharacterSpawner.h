#pragma once

#include "engine/content/Template.h"
#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"

class CharacterSpineLoaderSO;
class ColleagueBehaviour;
class McBehaviour;
class PetBehaviour;
class StageSO;
enum class E_BattleCheat : int;

// Brings the hero, his ally and his pet into the battle: they walk in from the left. The player can
// change ally and pet while they fight.
class CharacterSpawner : public Component {
 public:
  // Also finds the figures of foes.
  Ref<CharacterSpineLoaderSO> characterSpineLoaderSO;
  Template mcPrefab;
  Template colleaguePrefab;
  FIELDS(characterSpineLoaderSO, mcPrefab, colleaguePrefab)

  // Each empty while there is none.
  Ref<McBehaviour> mainCharacter;
  Ref<ColleagueBehaviour> colleague;
  Ref<PetBehaviour> pet;
  // What the battle does when the hero falls.
  Callback<void()> OnGameOver;

  // The party of a new battle; it acts while `isGameOn` says so.
  void Set(Callback<bool()> isGameOn, Vec3 mcPosition, Vec3 colleaguePosition,
           Ref<StageSO> stageSo);
  // A new party for another try.
  void SetAndRespawnMc(Callback<bool()> isGameOn, Vec3 mcPosition, Vec3 colleaguePosition,
                       bool isCooltimeReset);
  void DestroyCharacters();
  // The hero as new, between stages.
  void ResetCharacters(bool isCooltimeReset);
  // Won: the party celebrates, then walks off in so many seconds; with 0 it stays.
  void EndBattle(float moveDelay);
  void SetGameOver(Callback<void()> action) { OnGameOver = std::move(action); }
  void OnMyCharacterDead(float delayDuration);

  // The party starts or stops walking.
  void SetMyCharacterMoveAnimation(bool isMove);
  // The player has chosen another ally: it takes the place of the one that fights.
  void ChangeColleague();
  // He has put on other spirit stones.
  void ChangeSpiritStone(int type);
  // The pet hovers higher while the hero is a beast.
  void SetPetUp(bool isUp);
  // Shows a heal; it heals nobody.
  void HealFullHealth();
  void Cheat(E_BattleCheat cheatType);

  void SpawnMcCharacter(Vec3 position, bool isMovingEnter);
  void SpawnCollegue(Vec3 position, bool isMovingEnter);
  void SpawnPets();
  // Over a second.
  void DoMoveX(float goalX);
  void DoMoveXColleague(float goalX);

 private:
  // From the left, in so many seconds; at once for 0.
  void Enter(const Component& unit, Vec3 position, double seconds);

  Ref<StageSO> stageSo;
};
