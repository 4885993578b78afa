#pragma once

#include <map>
#include <memory>
#include <string>

#include "battle/units/CharacterState.h"
#include "battle/units/CharacterType.h"
#include "engine/core/Ref.h"

struct ActionOrder;
class MoveInfo;
class SpineController;

// What a unit does from frame to frame: stand, walk, attack. The unit says what it can and does the
// deed; the machine decides when, plays the state's animation and falls back to standing when an
// attack is over. The hero's forms have one of their own.
class CharacterStateMachine : public Object {
 public:
  // What a unit says it can do, and does.
  struct Deeds {
    Callback<bool()> canAttack;
    Callback<void()> attackAction;
    Callback<bool()> canMove;
    Callback<void()> moveAction;
  };
  // It stands idle without having entered that state: a unit enters it when it is set up.
  CharacterStateMachine(CharacterType type, Ref<SpineController> spineController, Deeds deeds,
                        std::shared_ptr<MoveInfo> moveInfo);

  Ref<SpineController> nowSpineController;
  CharacterStateType nowBehaviourType = CharacterStateType::Idle;
  // Until then it offers no attack.
  double resumeActionTime = 0;
  std::shared_ptr<MoveInfo> moveInfo;
  Callback<void(const std::string&)> onChangeState;

  // Once a frame.
  void Update();
  // With `isForce` also into the state that it is in, which then begins anew.
  void ChangeState(CharacterStateType type, bool isForce, double exitTime);
  // It never attacks or walks again.
  void SetStop();

  CharacterState& nowBehaviour() { return Behaviour(nowBehaviourType); }
  CharacterState& Behaviour(CharacterStateType type);
  double resumeMoveTime() const;

  std::string GetSpineAnimationName(CharacterStateType type) const;
  void SetCharacterAnimation(CharacterStateType type);
  void SetCharacterAnimation(const std::string& actionOrderName, float timeScale, float hitTime);
  float GetAnimationTime(const std::string& actionName) const;

  void AddSchedule(double time, Callback<void()> action) { schedules.Add(time, std::move(action)); }
  void RemoveSchedule(const Callback<void()>& action) { schedules.Remove(action); }
  void Reset() { schedules.Reset(); }

 private:
  void AddState(CharacterStateType type) {
    behaviours.emplace(type, std::make_unique<CharacterState>(type, *this));
  }
  void Stand();
  void Walk();
  void AttackWhenAble();

  Deeds deeds;
  std::map<CharacterStateType, std::unique_ptr<CharacterState>> behaviours;
  DueActions schedules;
};
