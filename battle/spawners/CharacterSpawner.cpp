/*
 * Builds the hero, the chosen ally and the pet from templates, walks them in and passes orders of
 * the battle on to them. Set stores the stage and hands over to SetAndRespawnMc, which clears the
 * old party before it makes the new one. Ally and pet are optional, so most orders to them check
 * first, while the hero must exist for EndBattle, ResetCharacters and DoMoveX. A change of ally
 * keeps the same unit, but a change of stones replaces the pet.
 */
#include "battle/spawners/CharacterSpawner.h"

#include "battle/pools/EffectSpawner.h"
#include "battle/stages/StageSO.h"
#include "characters/allies/ColleagueBehaviour.h"
#include "characters/allies/PetBehaviour.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Tween.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/stones/SpiritStoneDataSO.h"
#include "progression/stones/SpiritStoneLoaderSO.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/allies/DB_Colleague.h"

COMPONENT(CharacterSpawner)

namespace {

// How the party comes in, in seconds.
constexpr double enterDelay = 0.01;
constexpr double walkIn = 1;
constexpr double petFlyIn = 1.1;
constexpr int stoneSlots = 6;

// Only x changes; height and depth stay as they are at the moment of the call.
Tween MoveTo(const Component& unit, float x, double seconds) {
  Vec3 goal = unit.Owner().Position();
  goal.x = x;
  return Tween::Move(unit, goal, seconds).Ease(Ease::Linear);
}

void Remove(Component& unit) {
  // Looping sounds are stopped while the controller can still be reached, before the unit is
  // destroyed.
  if (const auto spine = unit.Owner().FindBelow<SpineController>()) spine->StopLoopSoundAll();
  unit.Owner().DestroyNow();
}

// The figure of the ally that the player has chosen; null when there is none.
const ColleagueAssetSet* ColleagueAsset(const Ref<CharacterSpineLoaderSO>& figures) {
  const auto row = DB_Colleague::GetEntity(ColleagueModel::nowColleague());
  return row && figures ? figures->GetColleagueAsset(row->spine()) : nullptr;
}

}  // namespace

// --- The party comes and goes ---

void CharacterSpawner::Set(Callback<bool()> isGameOn, Vec3 mcPosition, Vec3 colleaguePosition,
                           Ref<StageSO> stage) {
  // Stored first, because Enter reads from the stage how far off the party starts.
  stageSo = std::move(stage);
  SetAndRespawnMc(std::move(isGameOn), mcPosition, colleaguePosition, true);
}

void CharacterSpawner::SetAndRespawnMc(Callback<bool()> isGameOn, Vec3 mcPosition,
                                       Vec3 colleaguePosition, bool) {
  // This also drops the old pet, so SpawnPets finds no attack factory to carry over into the new
  // party.
  DestroyCharacters();
  SpawnMcCharacter(mcPosition, true);
  mainCharacter->Set(std::move(isGameOn));
  mainCharacter->SetDead({this, &CharacterSpawner::OnMyCharacterDead});
  // Without a chosen ally, or without a figure for it, the party goes in with no ally at all.
  if (const auto* figure = ColleagueAsset(characterSpineLoaderSO)) {
    SpawnCollegue(colleaguePosition, true);
    colleague->Set(ColleagueModel::nowColleague(), *figure);
  }
  SpawnPets();
}

void CharacterSpawner::DestroyCharacters() {
  // The field is emptied before the unit goes, so whatever runs during the removal finds no ally
  // here.
  if (const auto gone = std::exchange(colleague, nullptr)) {
    gone->Release();
    Remove(*gone);
  }
  if (const auto gone = std::exchange(mainCharacter, nullptr)) Remove(*gone);
  if (const auto gone = std::exchange(pet, nullptr)) Remove(*gone);
}

void CharacterSpawner::SpawnMcCharacter(Vec3 position, bool isMovingEnter) {
  if (mainCharacter) Remove(*mainCharacter);
  mainCharacter = &mcPrefab.Make<McBehaviour>(&Owner());
  Enter(*mainCharacter, position, isMovingEnter ? walkIn : 0);
}

void CharacterSpawner::SpawnCollegue(Vec3 position, bool isMovingEnter) {
  if (colleague) {
    colleague->Release();
    Remove(*colleague);
  }
  colleague = &colleaguePrefab.Make<ColleagueBehaviour>(&Owner());
  colleague->defaultPosition = position;
  Enter(*colleague, position, isMovingEnter ? walkIn : 0);
}

void CharacterSpawner::SpawnPets() {
  // Taken from the old pet before it is destroyed, so that its successor goes on with the same
  // factory.
  const auto attacks = pet ? pet->attackFactory : nullptr;
  if (const auto gone = std::exchange(pet, nullptr)) Remove(*gone);
  std::vector<Ref<SpiritStoneDataSO>> stones;
  // Empty slots are skipped and the order is kept: with slots 1 and 4 filled, the list holds two
  // stones and slot 1 comes first.
  for (int order = 0; order < stoneSlots; ++order)
    if (const auto stone = SpiritStoneModel::GetEquippedSpritStoneInfoByOrder(order))
      stones.push_back(Tandrel::GameManager::Instance().spiritStoneLoader->GetSpiritStoneData(
          stone->identifier));
  // With no stone on there is no pet, and the old one is already gone.
  if (stones.empty()) return;
  // The first stone decides what the pet looks like, but the pet is given all of them.
  pet = &stones.front()->prefab.Make<PetBehaviour>(&Owner());
  const Vec3 home = GameConfig::Instance()->petPositionFor5.at(0);
  pet->SetDefaultPosition(home);
  Enter(*pet, home, petFlyIn);
  pet->Set(attacks, stones, 0);
  pet->SetAni();
}

// With a goal at x = -2 and a start distance of 6, the unit is put at -8 and moves to -2. For 0
// seconds it is put at the goal and the stage is not needed.
void CharacterSpawner::Enter(const Component& unit, Vec3 position, double seconds) {
  Vec3 start = position;
  if (seconds > 0) start.x -= stageSo->myCharactersDistanceInStart;
  unit.Owner().SetPosition(start);
  if (seconds > 0) MoveTo(unit, position.x, seconds).Delay(enterDelay);
}

void CharacterSpawner::DoMoveX(float goalX) { MoveTo(*mainCharacter, goalX, walkIn); }
void CharacterSpawner::DoMoveXColleague(float goalX) { MoveTo(*colleague, goalX, walkIn); }

void CharacterSpawner::EndBattle(float moveDelay) {
  // Walking stops for the whole party before the hero begins his ending.
  SetMyCharacterMoveAnimation(false);
  mainCharacter->EndBattle(moveDelay);
}

void CharacterSpawner::ResetCharacters(bool isCooltimeReset) {
  mainCharacter->ResetCharacter(isCooltimeReset);
}

// Passes the death on at once; the delay is not handed to OnGameOver.
void CharacterSpawner::OnMyCharacterDead(float) { OnGameOver(); }

// --- While it fights ---

void CharacterSpawner::SetMyCharacterMoveAnimation(bool isMove) {
  if (mainCharacter) mainCharacter->SetMove(isMove);
  if (colleague) colleague->SetCharacterAni(isMove);
  if (pet) pet->SetCharacterAni(isMove);
}

// Swaps the ally in place. If the party came in without one, or the new choice has no figure,
// nothing changes.
void CharacterSpawner::ChangeColleague() {
  if (!colleague) return;
  if (const auto* figure = ColleagueAsset(characterSpineLoaderSO))
    colleague->ChangeInBattle(ColleagueModel::nowColleague(), *figure);
}

// Whichever slot changed, the pet is made anew from all slots and flies in again.
void CharacterSpawner::ChangeSpiritStone(int) { SpawnPets(); }

void CharacterSpawner::SetPetUp(bool isUp) {
  if (pet) pet->SetMovingPositionUp(isUp);
}

void CharacterSpawner::HealFullHealth() {
  Tandrel::GameManager::Instance().nowBattle->EffectSpawner()->SpawnItem("EffectHeal",
                                                                         Owner().Position());
}

// A cheat for an ally or pet that is not there does nothing.
void CharacterSpawner::Cheat(E_BattleCheat cheatType) {
  if (cheatType == E_BattleCheat::colleagueSkillCoolTime && colleague)
    colleague->ResetSkillResumeAction();
  if (cheatType == E_BattleCheat::spiritStoneCoolTime && pet) pet->ResetResumeAction();
}
