#pragma once

#include <vector>

#include "battle/units/AttackOrderInfo.h"
#include "engine/core/Ref.h"

class CharacterSpineSO;

// The combo of a unit: its attacks one after another, fitted to how fast the unit attacks. It keeps
// its place when it is fitted anew.
//
//   AttackOrganizer combo(figure, figure->AttackCount(), false, false);
//   combo.SetAttackInterval(false, 1.5);
//   const AttackOrderInfo* next = combo.GetNowActionOrder(DamegeEffectType::Normal, false);
class AttackOrganizer {
 public:
  // A combo of so many attacks. Each may have a variant for critical hits, and one for attacks on
  // the run.
  AttackOrganizer(Ref<CharacterSpineSO> cs, int attackCount, bool hasCritical, bool hasMoveAttack);

  // Of the whole figure, in the order of its list.
  std::vector<AttackOrderInfo> attackOrderInfos;
  bool hasCritical;
  bool hasMoveAttack;
  // The place handed out last.
  int nowAttackOrderNum = -1;
  int attackCount;

  // An attack each so many seconds. By nature a long one takes longer than a short one, and the
  // combo as a whole takes three intervals.
  void SetAttackInterval(bool shouldNatural, float attackInterval);
  // The hero's: three attacks in three intervals, faster than by themselves only where that must
  // be.
  void SetAttackIntervalForHuman(float defaultAttackInterval);

  // The next attack; null when the figure has none in that place.
  const AttackOrderInfo* GetNowActionOrder(DamegeEffectType criticalType, bool isMove);

  // Null for an action that is none of its attacks.
  const AttackOrderInfo* GetAoi(const ActionOrder& action) const;
  float GetDuration(const ActionOrder& action) const { return GetAoi(action)->attackTotalTime; }
  float GetHitTime(const ActionOrder& action) const { return GetAoi(action)->hitTime; }

 private:
  // How long the attacks take by themselves, by their places.
  std::vector<float> NaturalTimes() const;

  Ref<CharacterSpineSO> cs;
};
