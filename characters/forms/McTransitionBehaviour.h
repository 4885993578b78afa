#pragma once

#include "characters/units/SkillActorBehaviour.h"
#include "engine/core/Callback.h"

// A beast that strikes once in the hero's place. It comes in real time while the world almost
// stands still; then the world goes on, it strikes, leaves, and gives the fight back. It stands on
// the hero and never walks: where it leaps, the field passes below it.
class McTransitionBehaviour : public SkillActorBehaviour, public ITransitionSkillInfo {
 public:
  // When it will be over, in game time.
  double endTime = 0;

  // `onEnd` hands the fight back to the hero.
  virtual void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo,
                   Callback<void()> onEnd);
  // It stands on the hero.
  static bool CanMove() { return false; }
  // Ends it now.
  void Destroy();

  void AttackWithNum(int num) override;
  ::CharacterType CharacterType() const override { return ::CharacterType::Transition; }
  std::shared_ptr<McTransitionSkillInfo> TransitionSkillInfo() const override;

 protected:
  void OnUpdate() override;
  void OnDisable() override;

  virtual void Enter();
  virtual void Skill();
  virtual void Exit();

  // One frame's leap.
  static void PassField(float way);

 private:
  Task<> EnterAndStrike(CancelSource cancel);
  // The world goes on.
  void EndEntry();

  Callback<void()> onEnd;
  CancelSource ctsForEntry;
  bool isEntering = false;
  bool isOver = false;
};
