/*
 * Turns a transition skill's settings into a form that lasts a set time. Enter rebuilds the attack
 * settings, the organizer and the speed from the skill, then schedules the form's end through
 * McBehaviour. StrikeAll is the blow that a derived form lands when its moment has come.
 */
#include "characters/forms/McTransitionMode.h"

#include "battle/hits/HealthInfo.h"
#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrganizer.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McSkillModel.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/core/Time.h"

namespace {

constexpr float leastDuration = 0.1f;
// Taken for a duration below 0.1 s: 0.05 becomes 3, while exactly 0.1 is kept.
constexpr float durationInstead = 3;

// A name that is not listed here gets 3.
int AttackCountOf(std::string_view skillName) {
  if (skillName == "Transition_Kangaroo") return 1;
  return skillName == "Transition_Bear" || skillName == "Transition_Wolf" ? 2 : 3;
}

}  // namespace

// The cast gives null for a skill of another type, and Enter dereferences the result, so the name
// must be a transition skill's.
McTransitionMode::McTransitionMode(McBehaviour& fsm, std::string name,
                                   Ref<SpineController> controller, McSkillModel& skills)
    : McMode(fsm, std::move(name), std::move(controller), skills),
      transitionSkillInfo(
          std::dynamic_pointer_cast<McTransitionSkillInfo>(skills.GetMcSkill(skillName))) {
  attackAnimationCount = AttackCountOf(skillName);
}

std::vector<CharacterStateType> McTransitionMode::GetCharacterStateTypeArray() const {
  using enum CharacterStateType;
  return {Idle, Attack, Move, Dead};
}

// Replaces attackInfo at each entry, so a derived form must set its own values after this call.
void McTransitionMode::Enter(McMode* previous) {
  McMode::Enter(previous);
  const McTransitionSkillInfo& skill = *transitionSkillInfo;
  const float interval = GetAttackIntervalByAttackSpeed(skill.attackSpeedMultiplier());
  attackInfo = std::make_unique<AttackInfo>(interval, skill.attackRange(), interval, true);
  attackInfo->attackObservingRange = skill.attackObservingRange();
  moveInfo->SetSpeed(skill.moveSpeedMultiplier());
  attackOrganizer = std::make_unique<AttackOrganizer>(spineController->GetCharacterSpineSO(),
                                                      attackAnimationCount, true, HasMoveAttack());
  attackOrganizer->SetAttackInterval(false, interval);

  float duration = skill.duration();
  if (duration < leastDuration) {
    Log::Error(skill.skillName() + " lasts too short: " + ToText(duration) + " s");
    duration = durationInstead;
  }
  // Counted in game time: when that slows down, the form lasts longer in real time.
  AddSchedule(Time::Game() + duration, {&mcBehaviour, &McBehaviour::EndTransitionSkill});
  spineController->SetActionOrder("Enter", true, SpineController::ownTimeScale, -1, "", nullptr);
}

void McTransitionMode::StrikeAll(float targetX) {
  // A blow may be timed ahead, and he may have died before it lands.
  if (mcBehaviour.HealthInfo().IsDead()) return;
  for (const auto& one : GetAttackTargets(targetX)) AttackTarget(one, DamegeEffectType::Normal, 0);
}
