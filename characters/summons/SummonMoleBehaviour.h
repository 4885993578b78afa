#pragma once

#include "characters/summons/SummonBehaviour.h"

// Comes up in the midst of its targets, and strikes once more as it goes down again.
class SummonMoleBehaviour : public SummonBehaviour {
 public:
  void Attack() override;

 protected:
  void Enter() override;
  void Exit() override;

 private:
  void MoveToTargets();
  void StrikeAfter(int num, float delay);
};
