/*
 * Sets its object at a random point around originalPos in each update while a shake lasts, then
 * puts it back. Shakes asked for by asset or by name pass through PlayShakeWithDelay to the plain
 * PlayShake, which decides whether they count. OnEnable takes the present position as the place of
 * rest.
 */
#include "battle/field/CameraShakeBehaviour.h"

#include <algorithm>

#include "battle/field/CameraShakeSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Wait.h"
#include "engine/system/Random.h"
#include "game/settings/GameSetting.h"

COMPONENT(CameraShakeBehaviour)

namespace {

// In slowed time the view holds still.
constexpr double slowestScale = 0.5;

}  // namespace

void CameraShakeBehaviour::OnEnable() { originalPos = Owner().LocalPosition(); }

void CameraShakeBehaviour::PlayShake(const Ref<CameraShakeSO>& shake) {
  if (shake) PlayShakeWithDelay(shake->duration, shake->strength, shake->delay);
}

void CameraShakeBehaviour::PlayShake(const std::string& shakeName) {
  const auto shake =
      std::ranges::find(camShakeList, shakeName, [](const auto& one) { return one->Name(); });
  if (shake == camShakeList.end())
    Log::Error("the camera knows no shake \"" + shakeName + "\"");
  else
    PlayShake(*shake);
}

void CameraShakeBehaviour::PlayShakeWithDelay(float duration, float strength, float delay) {
  if (delay > 0)
    ShakeLater(duration, strength, delay).Forget();
  else
    PlayShake(duration, strength);
}

Task<> CameraShakeBehaviour::ShakeLater(float duration, float strength, float delay) {
  // The player's setting and the shake then running are looked at after the wait, not when this
  // one was asked for.
  co_await Delay(delay);
  PlayShake(duration, strength);
}

void CameraShakeBehaviour::PlayShake(float duration, float strength) {
  // Compared with the time that is left: with 0.3 seconds to go, a shake of 0.2 is dropped, while
  // one of 0.4 replaces both length and strength.
  if (!setting->isShakeOn || duration < shakeDuration) return;
  shakeDuration = duration;
  shakeAmount = strength;
}

void CameraShakeBehaviour::OnUpdate() {
  // The time left does not run down either, so a shake goes on once time is faster again.
  if (Time::Scale() < slowestScale) return;
  if (shakeDuration > 0) {
    Owner().SetLocalPosition(originalPos + Random::InBall() * shakeAmount);
    shakeDuration -= static_cast<float>(Time::Delta());
  } else if (shakeAmount > 0) {
    // Runs once after a shake: a strength above zero means that the way back is still due, and the
    // next line clears it.
    Owner().SetLocalPosition(originalPos);
    shakeDuration = shakeAmount = 0;
  }
}
