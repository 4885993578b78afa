/*
 * Runs the hero in one form, from Enter to Exit. Set builds one state for each type the form names
 * and must come before the states are used. Each frame Update runs the schedules and the state,
 * then lets him act, then walk; resumeActionTime and moveInfo->resumeMoveTime say when he may do
 * either again. LazyAttack starts a blow and Hit lands it later, with GetActionInfo filling in the
 * hit for each foe. Blows, entry and enter effects all wait on ctsForDisable, so cancelling it
 * ends them together.
 */
#include "characters/hero/McMode.h"

#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/treasures/TreasureEffectInfo.h"
#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrganizer.h"
#include "characters/animation/SpineController.h"
#include "characters/animation/SpineUnscaledTime.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/McState.h"
#include "characters/hero/SkillDataSO.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Log.h"
#include "engine/core/Wait.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "progression/skills/SkillModel.h"
#include "tables/common/DB_DataCommon.h"

using enum CharacterStateType;
using Tandrel::GameManager;

namespace {

// The state outlasts the attack by this much, so that the next one follows without a pause.
constexpr double attackStateRest = 0.01;
// The blows are counted from 0, so 2 is the third.
constexpr int lastOfCombo = 2;
constexpr float usualEffectDuration = 5;

const EnemySpawner& Foes() { return *GameManager::Instance().EnemySpawner(); }

}  // namespace

// The name is moved into skillName, so the asset is looked up by the member. Members are built in
// the order the class declares them: skillName must stand before skillDataAsset there, and
// mcMoveInfo before moveInfo.
McMode::McMode(McBehaviour& fsm, std::string name, Ref<SpineController> controller,
               McSkillModel& skills)
    : mcBehaviour(fsm),
      skillName(std::move(name)),
      spineController(std::move(controller)),
      mcSkill(skills),
      skillDataAsset(skills.GetSkillDataAsset(skillName)),
      attackInfo(std::make_unique<AttackInfo>()),
      mcMoveInfo(std::make_shared<McMoveInfo>()),
      moveInfo(mcMoveInfo) {
  moveInfo->SetSpeed(1);
}

McMode::~McMode() = default;

// Cannot be done in the constructor, because the list of types is virtual and a derived form would
// not be asked.
void McMode::Set() {
  for (const auto type : GetCharacterStateTypeArray()) {
    auto state = CreateState(type);
    // Whether the state moves is asked once, here, and kept. Outside a running game the background
    // is left alone.
    state->OnEnterSubscription += {this, [isMoving = state->IsMoving()](McMode& self, McState&) {
                                     if (!self.mcBehaviour.IsGameOn()) return;
                                     isMoving ? self.mcBehaviour.OnBackgroundMoveEnter()
                                              : self.mcBehaviour.OnBackgroundMoveExit();
                                   }};
    dicStates[type] = std::move(state);
  }
  SetAnimationSubscription();
}

std::unique_ptr<McState> McMode::CreateState(CharacterStateType type) {
  switch (type) {
    case Idle:
      return std::make_unique<McIdleState>(*this, type);
    case Move:
    case MoveAttack:
      // Set only while a walking state is built, so a form without one gets no move action from
      // here.
      OnMoveAction = {&mcBehaviour, &McBehaviour::Move};
      return std::make_unique<McRunState>(*this, type);
    default:
      return std::make_unique<McState>(*this, type);
  }
}

void McMode::SetAnimationSubscription() {
  // An attack plays its own.
  for (const auto type : {Idle, Move, Dead})
    if (McState* state = State(type))
      state->OnEnterSubscription +=
          {this, [type](McMode& self, McState&) { self.mcBehaviour.SetCharacterAnimation(type); }};
}

// Null if this form has no such state; ChangeState relies on that to ignore the call.
McState* McMode::State(CharacterStateType type) const {
  const auto found = dicStates.find(type);
  return found == dicStates.end() ? nullptr : found->second.get();
}

// --- Coming and going ---

void McMode::Enter(McMode*) {
  ctsForDisable.Renew();
  // An empty skillName marks the form that no skill brought about, which needs no entry.
  if (!skillName.empty()) EnterForm();
  for (const auto& effect : spineController->GetCharacterSpineSO()->effectForEnter)
    ShowEnterEffect(effect, ctsForDisable).Forget();
}

void McMode::EnterForm() {
  float duration = 0;
  if (const ActionOrder* enter = skillDataAsset->spineAsset->FindAction("Enter")) {
    duration = spineController->GetCharacterSpineSO()->modeEnterDelay;
    // A negative modeEnterDelay stands for the length of the Enter action: -1 with an action of
    // 1.2 seconds gives 1.2, while 0.5 stays 0.5. With 0 he is not held at all.
    if (duration < 0) duration = enter->Duration();
    if (duration > 0) resumeActionTime = moveInfo->resumeMoveTime = Time::Game() + duration;
  }
  spineController->Owner().Add<SpineUnscaledTime>();
  mcBehaviour.SetSlowForTransition(duration);
  // Started even with a duration of 0, because it also stops the unscaled time added above.
  EndEntry(duration, ctsForDisable).Forget();
}

Task<> McMode::EndEntry(float duration, CancelSource cancel) {
  co_await DelayReal(duration, cancel);
  StopUnscaledTime();
  // The times set in EnterForm are in game time, which may run slow during the entry. After the
  // same span of real time both are moved to now, so that he is not held longer.
  resumeActionTime = moveInfo->resumeMoveTime = Time::Game();
}

void McMode::StopUnscaledTime() {
  if (!spineController) return;
  if (const auto unscaled = spineController->Owner().Find<SpineUnscaledTime>())
    unscaled->Stop(true);
}

// Takes the effect by value, since the wait outlasts the loop in Enter that passed it.
Task<> McMode::ShowEnterEffect(ModeEnterEffect effect, CancelSource cancel) {
  if (effect.delay > 0) co_await Delay(effect.delay, cancel);
  SceneObject& hero = mcBehaviour.Owner();
  // A local effect hangs on the hero and moves with him; any other becomes his neighbour under the
  // same parent.
  const Ref<SceneObject> shown =
      &effect.effectPrefab.Make(effect.isLocalPosition ? &hero : hero.Parent());
  effect.isLocalPosition ? shown->SetLocalPosition(effect.position)
                         : shown->SetPosition(effect.position);
  shown->SetLocalRotation(effect.eulerAngle);
  shown->SetLocalScale(effect.localScale);
  // Whoever leaves the form takes its effects with him.
  try {
    // Only this wait catches the cancelling, so that the effect is still destroyed below.
    // Cancelled during the first delay, nothing has been made yet.
    co_await Delay(effect.duration > 0 ? effect.duration : usualEffectDuration, cancel);
  } catch (const Cancelled&) {
  }
  // The Ref may have emptied during the wait, if something else destroyed the effect first.
  if (shown) shown->Destroy();
}

void McMode::Exit(McMode&) {
  // Not renewed here; the next Enter does that.
  ctsForDisable.Cancel();
  if (!skillName.empty()) {
    StopUnscaledTime();
    mcBehaviour.SetSlowForTransition(0);
  }
  Reset();
}

// --- From frame to frame ---

void McMode::Update() {
  if (mcBehaviour.HealthInfo().IsDead()) return;
  schedules.Run();
  nowState().Update();
  UpdateAction();
  // Asks for the state anew, because UpdateAction may just have changed it from walking to
  // attacking.
  if (nowState().IsMoving() && CanMove()) UpdateMove();
}

// On auto, a skill is tried before a plain blow, and once one is named no blow follows in this
// frame.
void McMode::UpdateAction() {
  if (mcBehaviour.HealthInfo().IsDead() || Time::Game() <= resumeActionTime) return;
  const auto foe = Foes().GetFirstEnemy(attackInfo->attackRange, false);
  if (!foe) return;
  if (mcBehaviour.IsAutoSkill() && !mcSkill.IsGlobalCoolTime()) {
    const std::string skill = mcBehaviour.CheckSkill(foe->XPos(), false);
    if (!skill.empty()) return mcBehaviour.UseSkill(skill);
  }
  if (CanAttack(nowStateType == Move)) Attack();
}

// Observing takes the other range; UpdateAction asks for it while he walks, so that he starts to
// strike at the distance where CanMove halts him.
bool McMode::CanAttack(bool isObserving) const {
  if (GameManager::Instance().cheat->mcInactiveNormalAttack()) return false;
  const float range = isObserving ? attackInfo->attackObservingRange : attackInfo->attackRange;
  return Foes().IsExistEnemy(mcBehaviour.XPos() + range, false);
}

bool McMode::CanMove() const {
  // At the very moment of resumeMoveTime he may walk, whereas acting needs a time later than
  // resumeActionTime.
  return Time::Game() >= moveInfo->resumeMoveTime &&
         !Foes().IsExistEnemy(mcBehaviour.XPos() + attackInfo->attackObservingRange, true);
}

bool McMode::IsUnbeatable() const { return Time::Game() < unbeatableTime; }

// Without isForce, a change to the present state does nothing and leaves its exitTime alone. With
// it, the state leaves and enters itself, as one blow after another needs.
void McMode::ChangeState(CharacterStateType type, double exitTime, bool isForce) {
  McState* next = State(type);
  if (!next || (!isForce && type == nowStateType)) return;
  McState& previous = nowState();
  previous.Exit(*next);
  // While Enter runs, nowStateType still holds the old type, and exitTime is written only
  // afterwards. Whoever subscribes to entering must not count on either.
  next->Enter(previous);
  nowStateType = type;
  next->exitTime = exitTime;
  if (next->IsMoving()) return;
  if (const auto background = GameManager::Instance().Background()) background->CheckStop();
}

// --- Attacks ---

float McMode::GetAttackIntervalByAttackSpeed(float attackSpeed) const {
  if (attackSpeed == 0) {
    Log::Error("the hero's attack speed is 0");
    attackSpeed = 1;
  }
  return DB_DataCommon::Need<"MainCharacterAttackSpeedBase">().value() / attackSpeed;
}

const AttackOrderInfo* McMode::GetAttackAnimationName(DamegeEffectType criticalType,
                                                      bool isMoving) {
  return attackOrganizer->GetNowActionOrder(criticalType, isMoving);
}

std::string McMode::GetSpineActionOrderName(CharacterStateType type) {
  switch (type) {
    case Idle:
      return "Idle";
    case Move:
      return "Move";
    // Written out in full because the method Attack hides the bare name inside this class.
    case CharacterStateType::Attack:
    case MoveAttack:
      return GetAttackAnimationName(DamegeEffectType::Normal, type == MoveAttack)
          ->actionOrder->name;
    case Skill:
      return "Skill1";
    case Dead:
      return "Dead";
    default:
      return "";
  }
}

const AttackOrderInfo* McMode::SetCharacterAnimation(DamegeEffectType type, bool isMove) {
  const AttackOrderInfo* attack = GetAttackAnimationName(type, isMove);
  if (attack)
    spineController->SetActionOrder(attack->actionOrder->name, false, attack->timeScale,
                                    attack->hitTime, "", nullptr);
  return attack;
}

// Starts one blow. If it begins at 10 and takes 0.5 seconds, he may act and walk after 10.5, and
// the state ends at 10.51. Without an attack order nothing changes.
void McMode::LazyAttack() {
  const AttackOrderInfo* attack = SetCharacterAnimation(DamegeEffectType::Normal, false);
  if (!attack) return;
  attackInfo->lastUseTime = Time::Game();
  resumeActionTime = moveInfo->resumeMoveTime = Time::Game() + attack->mcAttackTotalTime();
  // Forced, because the last blow's state may still be on when the next begins.
  ChangeState(CharacterStateType::Attack, resumeActionTime + attackStateRest, true);
  Hit(attack->hitTime, attack->actionOrder->attackOrderNum, ctsForDisable).Forget();
}

Task<> McMode::Hit(float hitTime, int attackOrderNum, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  // He may have died between the swing and the blow.
  if (mcBehaviour.HealthInfo().IsDead()) co_return;
  mcBehaviour.AttackSignal(spineController, 0, 0);
  // A form's own shake comes before the common one, which is kept for the last blow of the combo.
  if (skillDataAsset && skillDataAsset->cameraShakeForAction) {
    Shake();
  } else if (const auto camera = CameraShakeBehaviour::Instance();
             camera && attackOrderNum == lastOfCombo) {
    camera->PlayShake("CameraShakeFor3Attack");
  }
  // Reach and targets are taken when the blow lands, so foes that came or went during the swing
  // are judged by where they are now.
  const float reach = mcBehaviour.XPos() + attackInfo->attackRange;
  if (attackInfo->isRangeAttack) {
    for (const auto& one : GetAttackTargets(reach)) AttackTarget(one, DamegeEffectType::Normal, 0);
  } else if (const auto one = GetAttackTarget(reach)) {
    AttackTarget(one, DamegeEffectType::Normal, 0);
  }
}

// Everything waiting on ctsForDisable ends, the entry and the enter effects included. Without the
// renewal the next blow would have no live source to wait on.
void McMode::StopAttack() {
  ctsForDisable.Cancel();
  ctsForDisable.Renew();
}

void McMode::AttackTarget(Ref<IDamageable> nowTarget, DamegeEffectType criticalType,
                          float delayDuration) {
  if (nowTarget) nowTarget->UnderAttack(GetActionInfo(nowTarget, criticalType, delayDuration));
}

std::vector<Ref<IDamageable>> McMode::GetAttackTargets(float targetX) const {
  std::vector<Ref<IDamageable>> found;
  Foes().GetEnemiesInRange(targetX, false, found);
  return found;
}

// He keeps to one foe until it is dead or gone; only then does targetX matter, in the search for
// the next.
Ref<IDamageable> McMode::GetAttackTarget(float targetX) {
  auto& target = mcBehaviour.target;
  if (!target || target->HealthInfo().IsDead())
    target = Foes().GetEnemy(targetX, RangePointType::Near, false);
  return target;
}

// The hit is filled step by step. A form takes its attribute from its skill, the hero as himself
// from his inventory, and the multiplier depends on whether a skill, a summon or a boss is
// involved.
std::shared_ptr<ActionInfo> McMode::GetActionInfo(Ref<IDamageable> nowTarget, DamegeEffectType,
                                                  float delayDuration) {
  const auto hit = std::make_shared<ActionInfo>(&mcBehaviour, 0, 1, "");
  hit->Target = nowTarget;
  const auto foe = nowTarget.As<IAttackable>();
  const bool isBoss = foe && foe->IsBoss();
  const bool isSkill = !skillName.empty();
  bool isSummon = false;
  if (isSkill) {
    const auto& skill = *mcSkill.GetMcSkill(skillName);
    hit->SetSkill(0, skill);
    hit->Attribute = SkillModel::GetAttributeType(skillName);
    isSummon = skill.skillType() == SkillType::Summon;
  } else {
    hit->Attribute = SavedInventory::Instance().attributeType();
  }
  hit->SetAttackDamageMultiplier(isSkill, isSummon, isBoss);
  hit->SetHeroStats(isBoss);
  hit->DelayDuration = delayDuration;
  hit->DamageEffectName = spineController->GetHitEffectName("");
  // Comes after the stats, the delay and the effect name are set, so the treasures find the hit
  // filled in.
  mcBehaviour.ApplyTreasureEffect(*hit, TreasureEffectApplyType::Attack);
  mcBehaviour.AttackSignal(spineController, 0, delayDuration);
  return hit;
}

// Hit has already asked for the asset and its shake, but not whether there is a camera.
void McMode::Shake() const {
  const auto camera = CameraShakeBehaviour::Instance();
  if (camera && skillDataAsset && skillDataAsset->cameraShakeForAction)
    camera->PlayShake(skillDataAsset->cameraShakeForAction);
}
