/*
 * Fits out the hero's human form. Set builds the states and then the combo, while Enter makes
 * fresh attack data from the common table.
 */
#include "characters/hero/McHumanMode.h"

#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrganizer.h"
#include "characters/animation/SpineController.h"
#include "tables/common/DB_DataCommon.h"

void McHumanMode::Set() {
  McMode::Set();
  SetCostume();
}

// MoveAttack is not among them, so ChangeState ignores a call for it.
std::vector<CharacterStateType> McHumanMode::GetCharacterStateTypeArray() const {
  using enum CharacterStateType;
  return {Idle, Attack, Move, Skill, Dead};
}

// Replaces the whole organizer, so call it again when his spine asset changes.
void McHumanMode::SetCostume() {
  attackOrganizer = std::make_unique<AttackOrganizer>(spineController->GetCharacterSpineSO(),
                                                      attackAnimationCount, true, false);
  attackOrganizer->SetAttackIntervalForHuman(GetAttackIntervalByAttackSpeed(1));
}

void McHumanMode::Enter(McMode* previous) {
  McMode::Enter(previous);
  const float interval = GetAttackIntervalByAttackSpeed(1);
  attackInfo = std::make_unique<AttackInfo>(
      interval, DB_DataCommon::Need<"MainCharacterAttackRange">().value(), interval, true);
  attackInfo->attackObservingRange =
      DB_DataCommon::Need<"MainCharacterAttackConditionRange">().value();
}
