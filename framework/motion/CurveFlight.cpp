/*
 * Bends a way through three points and flies an object along it with a tween. SetVertex() has to
 * fill the points before Move() reads them. Each step of the tween then asks CurveFunc() for the
 * place and, for NonStatic, SetDirection() for the turn.
 */
#include "framework/motion/CurveFlight.h"

#include <algorithm>
#include <cmath>

#include "engine/core/SceneObject.h"

namespace {

constexpr float archPerWidth = 0.02f;
// How far ahead it looks to see where it goes.
constexpr float ahead = 0.01f;
constexpr float beforeEnd = 0.999f;

float Between(Ease ease, float start, float end, float t) {
  return static_cast<float>(Apply(ease, start, end, t));
}

}  // namespace

void CurveFlight::SetVertex(Vec3 start, Vec3 end, float hMultiple) {
  // The width keeps its sign: with hMultiple 50, going from x 0 to 10 lifts the middle point by
  // 10, and going from 10 to 0 lowers it by 10.
  const float arch = hMultiple * archPerWidth * (end.x - start.x);
  const Vec3 middle(Between(positionType, start.x, end.x, 0.5f), (start.y + end.y) / 2 + arch,
                    Between(positionType, start.z, end.z, 0.5f));
  vertexes = {start, middle, end};
}

Vec3 CurveFlight::EaseCurve(Vec3 from, Vec3 to, float value) const {
  return {Between(curveX, from.x, to.x, value), Between(curveY, from.y, to.y, value),
          Between(curveY, from.z, to.z, value)};
}

// With linear easing this is a quadratic Bézier curve, which the middle point pulls without lying
// on it: ends at height 0 and a middle at 10 give 5 at value 0.5.
Vec3 CurveFlight::CurveFunc(float value) const {
  return EaseCurve(EaseCurve(vertexes[0], vertexes[1], value),
                   EaseCurve(vertexes[1], vertexes[2], value), value);
}

void CurveFlight::Move(Component& object, float time, Callback<void()> onEnd) {
  // An earlier flight has to end first, or two tweens would place things along the same points.
  Stop();
  object.Owner().SetPosition(vertexes[0]);
  SetDirection(object.Owner(), 0);
  // The step holds a pointer to this CurveFlight, which must therefore stay at its address while
  // the tween runs.
  const auto show = [this](Component& flying, double value) {
    const auto progress = static_cast<float>(value);
    flying.Owner().SetPosition(CurveFunc(progress));
    if (directionType == eDirection::NonStatic) SetDirection(flying.Owner(), progress);
  };
  flight = Tween::Value(0, 1, time, {&object, show}).Ease(speedType).OnComplete(std::move(onEnd));
}

void CurveFlight::SetDirection(SceneObject& object, float value) const {
  if (directionType == eDirection::Static) object.SetLocalRotation({});
  if (directionType != eDirection::NonStatic) return;
  // At the end nothing lies ahead, so the direction comes from the last stretch behind. Before
  // that it is measured from the object's position, which callers must set first.
  const Vec3 way = value >= 1 ? CurveFunc(1) - CurveFunc(beforeEnd)
                              : CurveFunc(std::min(value + ahead, 1.f)) - object.Position();
  // An unturned object points up, hence the 90 degrees taken off: a way straight to the right has
  // angle 0 and gives -90.
  object.SetLocalRotation({0, 0, std::atan2(way.y, way.x) / radiansPerDegree - 90});
}

void CurveFlight::Translate(SceneObject& object, float xAmount) {
  // Moving the points too lets a running flight go on from the shifted place, as each step reads
  // them afresh.
  for (Vec3& point : vertexes) point.x += xAmount;
  object.SetPosition(object.Position() + Vec3(xAmount, 0));
}
