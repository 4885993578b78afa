/*
 * Drives a unit through its states. Each frame Update offers an attack, runs the machine's own
 * schedules and then updates the current state, whose handler chooses between attacking, walking
 * and standing by asking the unit's deeds. ChangeState is the path from one state to another;
 * entering Idle or Move also starts its animation if the unit has a figure for it. Schedules of
 * the machine outlive a change of state, those of a state do not.
 */
#include "battle/units/CharacterStateMachine.h"

#include <limits>
#include <stdexcept>

#include "characters/animation/CharacterSpineSO.h"
#include "characters/animation/SpineController.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Time.h"

using enum CharacterStateType;

CharacterStateMachine::CharacterStateMachine(CharacterType type,
                                             Ref<SpineController> spineController, Deeds given,
                                             std::shared_ptr<MoveInfo> moveInfo)
    : nowSpineController(std::move(spineController)),
      moveInfo(std::move(moveInfo)),
      deeds(std::move(given)) {
  for (const auto state : {Idle, Move, Attack}) AddState(state);
  // Only colleagues get a Skill state; for other units, asking for it throws.
  if (type == CharacterType::Colleague) AddState(Skill);

  // A spirit stone gets the handler that only attacks, so its updates never start a walk.
  const bool isStone = type == CharacterType::SpiritStone;
  Behaviour(Idle).OnUpdate = {
      this, isStone ? &CharacterStateMachine::AttackWhenAble : &CharacterStateMachine::Stand};
  Behaviour(Move).OnUpdate = {
      this, isStone ? &CharacterStateMachine::AttackWhenAble : &CharacterStateMachine::Walk};

  const auto asset = nowSpineController ? nowSpineController->GetCharacterSpineSO() : nullptr;
  // Without a figure the states still work, just with no animation hooked to them.
  if (!asset) return;
  const ActionOrder* idle = asset->FindAction("Idle");
  if (idle && idle->spineAnimation)
    Behaviour(Idle).OnEnterSubscription +=
        {this, [](auto& self, CharacterState&) { self.SetCharacterAnimation(Idle); }};
  Behaviour(Move).OnEnterSubscription +=
      {this, [](auto& self, CharacterState&) { self.SetCharacterAnimation(Move); }};
}

void CharacterStateMachine::AttackWhenAble() {
  if (deeds.canAttack()) deeds.attackAction();
}

// Attacking goes before walking, here and in Walk, so a unit that can do both stops to fight.
void CharacterStateMachine::Stand() {
  if (deeds.canAttack())
    deeds.attackAction();
  else if (deeds.canMove())
    ChangeState(Move, false, 0);
}

void CharacterStateMachine::Walk() {
  if (deeds.canAttack())
    deeds.attackAction();
  else if (deeds.canMove())
    deeds.moveAction();
  else
    ChangeState(Idle, false, 0);
}

void CharacterStateMachine::Update() {
  if (resumeActionTime <= Time::Game()) AttackWhenAble();
  schedules.Run();
  // The state is looked up only now, so if the attack or a schedule has changed it, the new one is
  // updated in this same frame.
  nowBehaviour().Update();
}

// Both states are looked up before anything is left, so a missing one throws with the current
// state intact. During the exit and enter events nowBehaviourType still names the old state;
// onChangeState comes after the switch. A call for the current state without `isForce` changes
// nothing, not even its exitTime.
void CharacterStateMachine::ChangeState(CharacterStateType type, bool isForce, double exitTime) {
  if (!isForce && type == nowBehaviourType) return;
  CharacterState& previous = nowBehaviour();
  CharacterState& next = Behaviour(type);
  previous.Exit(next);
  next.Enter(previous);
  nowBehaviourType = type;
  onChangeState(EnumName(type));
  next.exitTime = exitTime;
}

// Puts both moments beyond any game time that a battle reaches. The MoveInfo is shared, so its
// other holders see the stop as well.
void CharacterStateMachine::SetStop() {
  resumeActionTime = std::numeric_limits<float>::max();
  if (moveInfo) moveInfo->resumeMoveTime = std::numeric_limits<float>::max();
}

CharacterState& CharacterStateMachine::Behaviour(CharacterStateType type) {
  const auto found = behaviours.find(type);
  if (found == behaviours.end()) throw std::logic_error("this unit has no state " + EnumName(type));
  return *found->second;
}

// A unit without a MoveInfo has nothing to wait for, hence 0.
double CharacterStateMachine::resumeMoveTime() const {
  return moveInfo ? moveInfo->resumeMoveTime : 0;
}

std::string CharacterStateMachine::GetSpineAnimationName(CharacterStateType type) const {
  switch (type) {
    case Idle:
    case Move:
    case Attack:
    case Dead:
      return EnumName(type);
    // Skills have no animation name of their own here and play the attack's.
    case Skill:
      return "Attack";
    default:
      return {};
  }
}

void CharacterStateMachine::SetCharacterAnimation(CharacterStateType type) {
  SetCharacterAnimation(GetSpineAnimationName(type), -1, 0);
}

void CharacterStateMachine::SetCharacterAnimation(const std::string& actionOrderName,
                                                  float timeScale, float hitTime) {
  if (nowSpineController)
    nowSpineController->SetActionOrder(actionOrderName, false, timeScale, hitTime, "", nullptr);
}

float CharacterStateMachine::GetAnimationTime(const std::string& actionName) const {
  return nowSpineController->GetActionDurationTime(actionName);
}
