#include "battle/effects/EffectProjectile.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"

COMPONENT(EffectProjectile)
COMPONENT(EffectProjectileInBack)

namespace {

// Less could not be seen.
constexpr float shortestFlight = 0.1f;

}  // namespace

void EffectProjectile::Set(Vec3 startPosition, Vec3 endPosition, float hMultiple) {
  flight.SetVertex(startPosition, endPosition, hMultiple);
  flight.SetDirection(Owner(), 0);
}

void EffectProjectile::MoveWithTime(float time) { flight.Move(*this, time, OnEnd); }

void EffectProjectile::SetAndMoveWithTime(Vec3 startPosition, Vec3 endPosition, float hMultiple,
                                          float time, Callback<void()> onEnd) {
  OnEnd = std::move(onEnd);
  Set(startPosition, endPosition, hMultiple);
  MoveWithTime(time);
}

void EffectProjectile::SetAndMoveWithSpeed(Vec3 startPosition, Vec3 endPosition, float hMultiple,
                                           float speed, Callback<void()> onEnd) {
  OnEnd = std::move(onEnd);
  Set(startPosition, endPosition, hMultiple);
  MoveWithSpeed(speed);
}

float EffectProjectile::FlightTime(float speed) const {
  return std::max(speed > 0 ? flight.Width() / speed : 0, shortestFlight);
}

void EffectProjectile::OnDisable() {
  flight.Stop();
  OnEnd = nullptr;
  EffectBase::OnDisable();
}

float EffectProjectileInBack::FlightTime(float speed) const {
  const float time = speed > 0 ? flight.Width() / speed : 0;
  if (time < shortestFlight)
    Log::Warning("\"" + Owner().Name() + "\" flies too fast to be seen: " + ToText(time) + " s");
  return time;
}
