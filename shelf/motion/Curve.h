#pragma once

#include <string_view>

#include "engine/core/Component.h"
#include "shelf/motion/CurveSO.h"

// Flies its object from one place to another, the way that has that name in its set:
//
//   ball->Set("Linear", card, gauge).SetComplete({this, &Page_Growth::Fill}).Move(0.5f);
class Curve : public Component {
 public:
  Ref<CurveSO> so;
  FIELDS(so)

  Curve& Set(std::string_view type, Vec3 startPosition, Vec3 endPosition);
  Curve& SetComplete(Callback<void()> callback);
  // At the speed of its way, or in so many seconds.
  Curve& Move();
  Curve& Move(float time);
  const CurveFlight& Way() const { return flight; }

 protected:
  void OnDisable() override { flight.Stop(); }

 private:
  CurveFlight flight;
  float speed = 0;
  Callback<void()> onComplete;
};
