#pragma once

#include "engine/core/Component.h"

class Drawable;

// Whoever stands lower on the field stands before the others. It orders the group on its object, or
// else what that draws.
class FieldSortingOrderSetter : public Component {
 public:
  // For those that move up and down.
  bool shouldUpdate = false;
  Maybe<Drawable> nowRenderer;
  int interpolationValue = 0;
  FIELDS(shouldUpdate, nowRenderer, interpolationValue)

  // As if it stood so much lower, in hundredths of a unit.
  void Advance(int steps);

 protected:
  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  void SetOrder();
  // Its maker may still move it for a moment.
  double settledTime = 0;
};
