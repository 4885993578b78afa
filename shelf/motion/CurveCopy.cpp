#include "shelf/motion/CurveCopy.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"

COMPONENT(CurveCopy)

CurveCopy& CurveCopy::Set(Vec3 startPosition, Vec3 endPosition, float hMultiple, float newSpeed) {
  flight.Stop();
  onComplete = nullptr;
  speed = newSpeed;
  flight.SetVertex(startPosition, endPosition, hMultiple);
  flight.SetDirection(Owner(), 0);
  return *this;
}

CurveCopy& CurveCopy::SetComplete(Callback<void()> callback) {
  onComplete = std::move(callback);
  return *this;
}

CurveCopy& CurveCopy::Move() { return Move(speed > 0 ? flight.Width() / speed : 0); }

CurveCopy& CurveCopy::Move(float time) {
  flight.Move(*this, time, {this, [](CurveCopy& self) { self.onComplete(); }});
  return *this;
}
