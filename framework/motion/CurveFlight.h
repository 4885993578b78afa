#pragma once

#include <array>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/motion/Tween.h"

// Whether what flies stands upright, or turns so that its upper end points where it goes.
ENUM(eDirection, None = -1, Static = 0, NonStatic = 1, End = 2)

// How something flies.
struct CurveShape {
  // How fast it goes where; how the way bends; and where its middle lies.
  ::Ease speedType = ::Ease::Linear;
  ::Ease curveX = ::Ease::Linear;
  ::Ease curveY = ::Ease::Linear;
  ::Ease positionType = ::Ease::Linear;
  eDirection directionType = eDirection::Static;
  FIELDS(speedType, curveX, curveY, positionType, directionType)
};

// An arched way from one point to another, and the flight along it. The arch rises on the way to
// the right and sinks on the way to the left.
class CurveFlight : public CurveShape {
 public:
  // Its start, the point that bends it, and its end.
  std::array<Vec3, 3> vertexes;

  // `hMultiple` is the height of the arch: 50 is as high as the way is wide.
  void SetVertex(Vec3 start, Vec3 end, float hMultiple);
  // The place at a part of the way, from 0 to 1.
  Vec3 CurveFunc(float value) const;
  float Width() const { return std::abs(vertexes[0].x - vertexes[2].x); }

  // Puts the object at the start and sends it off. It calls back when it has arrived, not when it
  // is stopped.
  void Move(Component& object, float time, Callback<void()> onEnd);
  void Stop() { flight.Kill(); }
  void SetDirection(SceneObject& object, float value) const;
  // Takes the object and its way along.
  void Translate(SceneObject& object, float xAmount);

 private:
  Vec3 EaseCurve(Vec3 from, Vec3 to, float value) const;

  Tween flight;
};
