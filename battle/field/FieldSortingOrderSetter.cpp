/*
 * Makes the drawing order from the height on the field. It is set on enabling and by Advance, and
 * again in late updates for the first tenth of a second, or for as long as shouldUpdate is on.
 */
#include "battle/field/FieldSortingOrderSetter.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/draw/Drawable.h"

COMPONENT(FieldSortingOrderSetter)

namespace {

constexpr float stepsPerUnit = 100;
constexpr int middle = 1000;
constexpr double settling = 0.1;

}  // namespace

void FieldSortingOrderSetter::OnEnable() {
  if (!nowRenderer) nowRenderer = Owner().Find<Drawable>();
  settledTime = Time::Game() + settling;
  SetOrder();
}

void FieldSortingOrderSetter::Advance(int steps) {
  interpolationValue = steps;
  SetOrder();
}

void FieldSortingOrderSetter::OnLateUpdate() {
  if (shouldUpdate || Time::Game() <= settledTime) SetOrder();
}

void FieldSortingOrderSetter::SetOrder() {
  // The lower it stands, the higher the order: y 1.5 gives 850, y -0.5 gives 1050. Each step of
  // interpolationValue adds one.
  const auto height = static_cast<int>(std::lrint(Owner().Position().y * stepsPerUnit));
  nowRenderer->sortingOrder = interpolationValue - height + middle;
}
