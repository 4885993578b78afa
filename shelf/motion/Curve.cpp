#include "shelf/motion/Curve.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"

COMPONENT(Curve)

Curve& Curve::Set(std::string_view type, Vec3 startPosition, Vec3 endPosition) {
  const CurveData way = so->Find(type);
  flight.Stop();
  static_cast<CurveShape&>(flight) = way;
  speed = way.moveSpeed;
  onComplete = nullptr;
  flight.SetVertex(startPosition, endPosition, way.hMultiple);
  flight.SetDirection(Owner(), 0);
  return *this;
}

Curve& Curve::SetComplete(Callback<void()> callback) {
  onComplete = std::move(callback);
  return *this;
}

Curve& Curve::Move() { return Move(speed > 0 ? flight.Width() / speed : 0); }

Curve& Curve::Move(float time) {
  flight.Move(*this, time, {this, [](Curve& self) { self.onComplete(); }});
  return *this;
}
