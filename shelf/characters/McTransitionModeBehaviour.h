#pragma once

#include "characters/units/SkillActorBehaviour.h"
#include "engine/core/Callback.h"

// A beast that is on the field for as long as whoever called it wants: he tells it when to come, to
// strike and to leave. It stands in a scene or a template.
//
//   beast->Set(skill->dataAsset, skill, {this, &Arena::OnBeastGone});
//   beast->Enter();
//   if (beast->CheckAttack()) beast->Attack();
class McTransitionModeBehaviour : public SkillActorBehaviour, public ITransitionSkillInfo {
 public:
  // It strikes nobody before that, in game time.
  double resumeActionTime = 0;

  void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo,
           Callback<void()> onEnd);
  // These only show.
  void Enter();
  void Skill() { PlayAction("Attack"); }
  void Exit() { PlayAction("Exit"); }
  // It goes.
  void Destroy();

  // Whether somebody is there to be struck, and it is in its place.
  bool CheckAttack();
  // All hits of its skill at once, each seen after its own delay.
  void Attack() override;
  void AttackWithNum(int num) override { AttackWithNum(num, -1); }
  // With -1 after the delay that the skill has for it.
  void AttackWithNum(int num, float delay);

  ::CharacterType CharacterType() const override { return ::CharacterType::Transition; }
  std::shared_ptr<McTransitionSkillInfo> TransitionSkillInfo() const override;

 private:
  Callback<void()> onEnd;
};
