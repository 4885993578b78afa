#pragma once

#include "engine/core/Component.h"
#include "framework/motion/CurveFlight.h"

// Flies its object the way that is written on itself.
class CurveCopy : public Component {
 public:
  CurveFlight flight;
  METHODS(OnClick)

  template <class Visitor>
  void VisitFields(Visitor&& visit) {
    flight.VisitFields(visit);
  }

  CurveCopy& Set(Vec3 startPosition, Vec3 endPosition, float hMultiple, float speed);
  CurveCopy& SetComplete(Callback<void()> callback);
  // At its speed, or in so many seconds.
  CurveCopy& Move();
  CurveCopy& Move(float time);
  void OnClick() { Move(); }

 protected:
  void OnDisable() override { flight.Stop(); }

 private:
  float speed = 0;
  Callback<void()> onComplete;
};
