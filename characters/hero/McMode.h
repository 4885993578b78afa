#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "battle/hits/DamegeEffectType.h"
#include "battle/units/CharacterStateType.h"
#include "battle/units/DueActions.h"
#include "engine/core/Cancel.h"
#include "engine/core/Ref.h"
#include "engine/core/Task.h"

class ActionInfo;
class AttackOrganizer;
class IDamageable;
class McBehaviour;
class McMoveInfo;
class McSkillModel;
class McState;
class MoveInfo;
class SkillDataSO;
class SpineController;
struct AttackInfo;
struct AttackOrderInfo;
struct ModeEnterEffect;

// The hero in one of his forms: what he does from frame to frame, how he attacks, and what his hits
// carry. He has one for each form that he has taken in this battle. All that it has begun ends when
// it is left. Times are game time.
class McMode : public Object {
 public:
  // No skill name is the human form.
  McMode(McBehaviour& fsm, std::string skillName, Ref<SpineController> spineController,
         McSkillModel& mcSkill);
  ~McMode() override;
  // Right after it is made, when the form can be asked what it can do.
  virtual void Set();

  McBehaviour& mcBehaviour;
  const std::string skillName;
  Ref<SpineController> spineController;
  McSkillModel& mcSkill;
  // None in the human form.
  Ref<SkillDataSO> skillDataAsset;

  CharacterStateType nowStateType = CharacterStateType::Idle;
  // He neither attacks nor uses a skill before that.
  double resumeActionTime = 0;
  double unbeatableTime = 0;
  // Of his combo.
  int attackAnimationCount = 3;
  std::unique_ptr<AttackOrganizer> attackOrganizer;
  std::unique_ptr<AttackInfo> attackInfo;
  const std::shared_ptr<McMoveInfo> mcMoveInfo;
  const std::shared_ptr<MoveInfo> moveInfo;
  // One frame's way.
  Callback<void()> OnMoveAction;
  CancelSource ctsForDisable;

  // --- What forms decide for themselves ---

  virtual std::vector<CharacterStateType> GetCharacterStateTypeArray() const = 0;
  virtual float GetAttackIntervalByAttackSpeed(float attackSpeed) const;
  virtual std::unique_ptr<McState> CreateState(CharacterStateType type);
  // The next attack of his combo; null when the figure lacks it.
  virtual const AttackOrderInfo* GetAttackAnimationName(DamegeEffectType criticalType,
                                                        bool isMoving);
  virtual std::string GetSpineActionOrderName(CharacterStateType type);
  virtual void SetAnimationSubscription();
  // With the form being left; none at the start of a battle.
  virtual void Enter(McMode* previous);
  virtual void Exit(McMode& next);
  virtual bool CanAttack(bool isObserving) const;
  virtual void LazyAttack();
  virtual std::shared_ptr<ActionInfo> GetActionInfo(Ref<IDamageable> nowTarget,
                                                    DamegeEffectType criticalType,
                                                    float delayDuration);
  virtual void Attack() { LazyAttack(); }
  virtual void UpdateAction();
  virtual void UpdateMove() { OnMoveAction(); }
  virtual void Update();
  // With `isForce` also into the state that he is in, which then begins anew.
  virtual void ChangeState(CharacterStateType type, double exitTime, bool isForce);
  virtual bool CanMove() const;

  // --- For all of them ---

  // Null when the form has no such state.
  McState* State(CharacterStateType type) const;
  McState& nowState() const { return *State(nowStateType); }
  bool IsUnbeatable() const;
  bool isKangaroo() const { return skillName == "Transition_Kangaroo"; }

  const AttackOrderInfo* SetCharacterAnimation(DamegeEffectType type, bool isMove);
  void AttackTarget(Ref<IDamageable> nowTarget, DamegeEffectType criticalType, float delayDuration);
  // All that live up to that place of the field.
  std::vector<Ref<IDamageable>> GetAttackTargets(float targetX) const;
  // The one that he is at, or else the nearest.
  Ref<IDamageable> GetAttackTarget(float targetX);
  // A blow that has not landed never does: he has begun something else.
  void StopAttack();
  // What the form's skill lets the camera feel.
  void Shake() const;

  // What is still to come while the form lasts.
  void AddSchedule(double time, Callback<void()> action) { schedules.Add(time, std::move(action)); }
  void RemoveSchedule(const Callback<void()>& action) { schedules.Remove(action); }
  void Reset() { schedules.Reset(); }

 private:
  void EnterForm();
  Task<> EndEntry(float duration, CancelSource cancel);
  void StopUnscaledTime();
  Task<> ShowEnterEffect(ModeEnterEffect effect, CancelSource cancel);
  Task<> Hit(float hitTime, int attackOrderNum, CancelSource cancel);

  std::map<CharacterStateType, std::unique_ptr<McState>> dicStates;
  DueActions schedules;
};
