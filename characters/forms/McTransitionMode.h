#pragma once

#include "characters/hero/McMode.h"
#include "characters/units/UnitInterfaces.h"

// The hero as a beast, for as long as the skill says. It strikes all that its reach covers, as
// often as its row says.
class McTransitionMode : public McMode, public ITransitionSkillInfo {
 public:
  McTransitionMode(McBehaviour& fsm, std::string skillName, Ref<SpineController> spineController,
                   McSkillModel& mcSkill);

  // From the hero's skills of this battle.
  std::shared_ptr<McTransitionSkillInfo> TransitionSkillInfo() const override {
    return transitionSkillInfo;
  }

  std::vector<CharacterStateType> GetCharacterStateTypeArray() const override;
  void Enter(McMode* previous) override;

 protected:
  // An action is over for certain this much after its time.
  static constexpr double stateRest = 0.01;

  virtual bool HasMoveAttack() const { return false; }
  // On each living enemy up to there.
  void StrikeAll(float targetX);

 private:
  std::shared_ptr<McTransitionSkillInfo> transitionSkillInfo;
};
