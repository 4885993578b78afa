#pragma once

#include "characters/forms/McTransitionMode.h"

// The hero as a wolf, who bites as he runs and stops only for those whom no bite throws back.
class McWolfMode : public McTransitionMode {
 public:
  using McTransitionMode::McTransitionMode;

  std::vector<CharacterStateType> GetCharacterStateTypeArray() const override;
  void SetAnimationSubscription() override;
  void Enter(McMode* previous) override;
  void Exit(McMode& next) override;
  bool CanMove() const override;
  void LazyAttack() override;

 protected:
  bool HasMoveAttack() const override { return true; }

 private:
  float Reach() const;
  Task<> Bite(float hitTime, CancelSource cancel);
  // The attack's animation is over.
  Task<> GoOn(float duration, CancelSource cancel);
};
