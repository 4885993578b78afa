#pragma once

#include "characters/forms/McTransitionBehaviour.h"

// Drives its enemies back, then leaps after them.
class McBlackPantherMode : public McTransitionBehaviour {
 protected:
  void Enter() override;
  void Skill() override;
  void Exit() override;

 private:
  void KnockBack();
  // Up to the first who does not budge.
  float LeapLength();
  Task<> Leap(CancelSource cancel);
};
