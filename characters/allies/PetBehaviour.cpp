/*
 * Runs the pet that hovers near the hero and throws spirit stones. Set comes first: it builds the
 * factory of stones and the state machine, and takes name, level and figure from the first stone.
 * OnUpdate then lets the state machine ask CheckAttack and call Attack, and drifts the pet towards
 * targetPos, which changes at intervals. CheckAttack leaves the chosen stone in nowAttack; Attack
 * marks it as used, shows it and starts AttackNow, which lands the hits one after another.
 */
#include "characters/allies/PetBehaviour.h"

#include <algorithm>

#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/treasures/TreasureEffectInfo.h"
#include "battle/units/CharacterStateMachine.h"
#include "characters/allies/SpiritStoneAttackFactory.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/system/Random.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/stones/SpiritStoneDataSO.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/skills/DB_SpiritStone.h"

COMPONENT(PetBehaviour)

using Tandrel::GameManager;

namespace {

// World units per second, in which it drifts to where it hovers next.
constexpr float driftSpeed = 0.2f;
// Added to its height while isUpPosition holds.
constexpr float raisedBy = 0.3f;
// It throws nothing while it is farther than this behind its place.
constexpr float farBehind = 1;

// The effects of better stones are greater.
const char* SizeOf(int grade) { return grade >= 5 ? "Rare" : grade >= 3 ? "Uncommon" : "Common"; }

}  // namespace

PetBehaviour::PetBehaviour() = default;
PetBehaviour::~PetBehaviour() = default;

// --- Its life ---

void PetBehaviour::Set(std::shared_ptr<SpiritStoneAttackFactory> factory,
                       std::vector<Ref<SpiritStoneDataSO>> dataAssets, int) {
  attackFactory = std::make_shared<SpiritStoneAttackFactory>(dataAssets);
  // The former factory only hands over its use times, so that changing stones does not make them
  // all ready at once.
  if (factory) attackFactory->SetUseTime(*factory);
  // The list must hold at least one stone.
  const SpiritStoneDataSO& first = *dataAssets.front();
  identifier = first.Name();
  // A stone that the player does not have counts as level 1. With 0, GetAttackPower would take one
  // increase away.
  level = std::max<int64_t>(1, InventoryModel::GetMyItemLevel(identifier));

  spineController = Owner().FindBelow<class SpineController>();
  spineController->SetAsset(first.spineAsset);
  spineController->Set(this);
  xPosInterpolation = first.spineAsset->xPositionInterpolation;
  // It has no deeds for moving and no move info, because UpdateMove does the hovering outside the
  // state machine.
  stateMachine = std::make_unique<CharacterStateMachine>(
      ::CharacterType::SpiritStone, spineController,
      CharacterStateMachine::Deeds{
          {this, &PetBehaviour::CheckAttack}, {this, &PetBehaviour::Attack}, {}, {}},
      nullptr);
  stateMachine->ChangeState(CharacterStateType::Idle, true, 0);
  SetPetRandom();
}

void PetBehaviour::Release() { Owner().Destroy(); }

// Done here rather than in Release, so the effects also go when something else destroys the pet.
void PetBehaviour::OnDestroy() { DestroyEffects(); }

void PetBehaviour::OnUpdate() {
  // Until Set has run there is no state machine, and nothing moves.
  if (!stateMachine || !GameManager::Instance().CanUpdate()) return;
  stateMachine->Update();
  if (Time::Game() > timeToRandom) SetPetRandom();
  UpdateMove();
}

void PetBehaviour::SetCharacterAni(bool) {
  const ActionOrder* action = spineController->GetNowAction();
  // An attack animation is left to finish; anything else turns to idle.
  if (!action || !action->hasAttack) stateMachine->SetCharacterAnimation(CharacterStateType::Idle);
}

void PetBehaviour::SetAni(bool isAttack, AttributeType attribute) {
  // Not each figure has an animator; without one nothing is triggered.
  if (const auto& animator = spineController->ani)
    animator->SetTrigger(GetAnimationTriggerName(isAttack, attribute));
}

std::string PetBehaviour::GetAnimationTriggerName(bool isAttack, AttributeType attribute) {
  std::string element;
  // Electric is the one whose trigger has another name: attacking, it gives LightningShow. An
  // attribute outside these four gives plain Show or Idle.
  if (attribute == AttributeType::Electric)
    element = "Lightning";
  else if (attribute == AttributeType::Fire || attribute == AttributeType::Water ||
           attribute == AttributeType::Nature)
    element = EnumName(attribute);
  return element + (isAttack ? "Show" : "Idle");
}

// --- Where it hovers ---

float PetBehaviour::XPos() const {
  return Owner().Position().x + xPosInterpolation + xPosForRandom;
}

// The target moves along, or the pet would drift to its old place until the next random one is
// drawn.
void PetBehaviour::SetDefaultPosition(Vec3 position) { defaultPosition = targetPos = position; }

void PetBehaviour::SetPosition(Vec3 position) {
  // Without this it would at once drift back to the former target.
  targetPos = position;
  UnitBehaviour::SetPosition(position);
}

void PetBehaviour::SetMovingPositionUp(bool isUp) {
  // A repeated call changes nothing. A real change keeps the sideways offset and alters the height
  // alone.
  if (isUp == isUpPosition) return;
  isUpPosition = isUp;
  SetMovingTargetRandom();
}

void PetBehaviour::SetPetRandom() {
  const GameConfig& config = *GameConfig::Instance();
  timeToRandom = Time::Game() + config.petSpeedRandomizeInterval;
  xPosForRandom = Random::Float(-config.petXRandomPositionRange, config.petXRandomPositionRange);
  SetMovingTargetRandom();
}

void PetBehaviour::SetMovingTargetRandom() {
  // Counted from the default place, not from where it is now, so the random steps never add up:
  // from (-2, 1) with 0.1 and raised it is (-1.9, 1.3).
  targetPos = defaultPosition + Vec3(xPosForRandom, isUpPosition ? raisedBy : 0);
}

void PetBehaviour::UpdateMove() {
  const Vec3 position = Owner().Position();
  const Vec3 way = targetPos - position;
  const float step = driftSpeed * static_cast<float>(Time::Delta());
  const float length = way.Length();
  // At 0.02 seconds a step is 0.004. From 0.4 away it goes a hundredth of the way; from 0.003 away
  // it lands exactly on the target. A length of 0 is left out, as it would be divided by.
  if (length > 0)
    Owner().SetPosition(length <= step ? targetPos : position + way * (step / length));
}

// --- What it throws ---

RowPtr<DB_SpiritStone> PetBehaviour::Data() const { return DB_SpiritStone::GetEntity(identifier); }

AttributeType PetBehaviour::attributeType() const { return SpiritStoneModel::GetType(identifier); }

bool PetBehaviour::CheckAttack() {
  // It waits for its own rest, for the rest that all stones share, and until it has caught up with
  // its place.
  if (stateMachine->resumeActionTime > Time::Game() ||
      attackFactory->globalSkillCoolEndTime > Time::Game() ||
      XPos() < defaultPosition.x - farBehind)
    return false;
  // The first stone's range decides whether there is anything to throw at, whichever stone is
  // chosen then.
  const float reach = attackFactory->attackInfos.front()->attackInfo.attackRange;
  if (!GameManager::Instance().EnemySpawner()->IsExistEnemy(reach, false)) return false;
  nowAttack = attackFactory->GetAttack();
  // Null when the factory has no stone to give just now.
  return nowAttack != nullptr;
}

void PetBehaviour::Attack() {
  if (!nowAttack) return;
  // Use has to come before the cool end time is read, so that the time counts this throw.
  attackFactory->Use(*nowAttack);
  stateMachine->resumeActionTime = attackFactory->globalSkillCoolEndTime;
  SetAni(true, attributeType());
  stateMachine->SetCharacterAnimation(CharacterStateType::Attack);
  stateMachine->ChangeState(CharacterStateType::Attack, false,
                            Time::Game() + CharacterSpineSO()->attackAnimationTimeForIdle);
  ShowEffect(*nowAttack);
  // The task keeps the stone itself, since nowAttack may be another before the last hit lands.
  AttackNow(nowAttack).Forget();
}

void PetBehaviour::ShowEffect(const SpiritStoneAttackInfo& stone) const {
  const auto& effect = stone.dataAsset->effect;
  if (!effect.effectPrefab) return;
  const auto shown = spineController->SetOnSkillEffect(effect);
  // The grade of the stone thrown picks the size: 2 is Common, 4 Uncommon, 5 Rare.
  if (const auto animator = shown ? shown->Find<Animator>() : nullptr)
    animator->SetTrigger(SizeOf(stone.Data()->grade()));
}

Task<> PetBehaviour::AttackNow(Stone stone) {
  const auto row = stone->Data();
  const auto& delays = row->damageDelay();
  const std::string hitEffect = stone->dataAsset->spineAsset->FindAction("Attack")->hitEffectName;
  if (delays.at(0) > 0) co_await Delay(delays.at(0));
  PlaySound(*stone, CharacterSoundType::StartHit);
  for (size_t i = 0; i < row->damageRatio().size(); ++i) {
    // The delays count from the throw: 0.2, 0.5 and 0.9 give waits of 0.2, 0.3 and 0.4.
    if (i > 0) co_await Delay(delays.at(i) - delays[i - 1]);
    // The battle may have ended during a wait, so the spawner is asked for again before each hit,
    // and without one the throw ends.
    const auto spawner = GameManager::Instance().EnemySpawner();
    if (!spawner) co_return;
    EnemySpawner::Targets foes;
    spawner->GetEnemiesInRange(stone->attackInfo.attackRange, false, foes);
    for (const auto& foe : foes) {
      const auto hit = MakeHit(*row, foe, static_cast<int>(i), hitEffect);
      // The hero may be gone by now; the hit then lands without his treasures.
      if (const auto& hero = McBehaviour::mc)
        hero->ApplyTreasureEffect(*hit, TreasureEffectApplyType::SpiritStone);
      foe->UnderAttack(hit);
    }
    PlaySound(*stone, CharacterSoundType::Hit);
  }
}

std::shared_ptr<ActionInfo> PetBehaviour::MakeHit(const DB_SpiritStone& row,
                                                  const Ref<IDamageable>& foe, int order,
                                                  const std::string& effect) {
  const auto hit =
      std::make_shared<ActionInfo>(this, order, static_cast<int>(row.damageRatio().size()), effect);
  const auto attacker = foe.As<IAttackable>();
  hit->Target = foe;
  hit->Attribute = SpiritStoneModel::GetType(row.name());
  // The damage comes from the first stone, while attribute and coefficient come from the row of
  // the one thrown.
  hit->Damage = GetAttackPower();
  hit->EnemyTypeDamage = StatusConnector::GetEnemyTypeAttackPower(attacker && attacker->IsBoss());
  hit->ElementalDamage = StatusConnector::GetElementAttackPower(hit->Attribute);
  hit->SkillCoefficient = GetSkillBaseCoefficient(row, order);
  hit->Accuracy = StatusConnector::GetValue(FinalStatusType::Accuracy);
  return hit;
}

double PetBehaviour::GetAttackPower() const {
  const auto first = Data();
  // With 50 at first, 5 more per level and level 4 it is 50 + 5 * 3 = 65, on top of the general
  // bonus.
  return StatusConnector::GetValue(FinalStatusType::SpiritStoneAttackDamage) +
         first->statusValueOwnMin() +
         first->statusValueOwnIncrease() * static_cast<double>(level - 1);
}

double PetBehaviour::GetSkillCoefficient() const { return Data()->CoefficientAt(level); }

double PetBehaviour::GetSkillBaseCoefficient(const DB_SpiritStone& row, int hit) const {
  // The whole coefficient is shared out among the hits: 3 with a ratio of 0.4 gives 1.2. The level
  // is that of the first stone.
  return row.CoefficientAt(level) * row.damageRatio().at(hit);
}

void PetBehaviour::PlaySound(const SpiritStoneAttackInfo& stone, CharacterSoundType type) const {
  // Sounds also play after waits, when the figure may be gone.
  if (spineController) spineController->PlaySound(type, stone.dataAsset->spineAsset->soundSO);
}

void PetBehaviour::ResetResumeAction() {
  // Both rests have to end, as CheckAttack tests each of them.
  stateMachine->resumeActionTime = 0;
  attackFactory->ResetUseTime();
}
