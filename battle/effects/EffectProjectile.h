#pragma once

#include "battle/effects/EffectBase.h"
#include "framework/motion/CurveFlight.h"

// An effect that flies to its target in an arch.
class EffectProjectile : public EffectBase {
 public:
  CurveFlight flight;

  template <class Visitor>
  void VisitFields(Visitor&& visit) {
    EffectBase::VisitFields(visit);
    flight.VisitFields(visit);
  }

  // Told when it lands.
  Callback<void()> OnEnd;

  // Gets it ready; one of the moves sends it off.
  void Set(Vec3 startPosition, Vec3 endPosition, float hMultiple);
  void MoveWithTime(float time);
  // In world units per second along the ground.
  void MoveWithSpeed(float speed) { MoveWithTime(FlightTime(speed)); }
  void SetAndMoveWithTime(Vec3 startPosition, Vec3 endPosition, float hMultiple, float time,
                          Callback<void()> onEnd);
  void SetAndMoveWithSpeed(Vec3 startPosition, Vec3 endPosition, float hMultiple, float speed,
                           Callback<void()> onEnd);
  void Translate(float xAmount) { flight.Translate(Owner(), xAmount); }

 protected:
  // One that is taken back never lands.
  void OnDisable() override;
  virtual float FlightTime(float speed) const;
};

// One that is over at once where its way is short.
class EffectProjectileInBack : public EffectProjectile {
 protected:
  float FlightTime(float speed) const override;
};
