#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/core/Task.h"

class CameraShakeSO;
class GameSetting;

// Shakes the camera on its object, for players who like that. A shorter shake never cuts a longer
// one.
class CameraShakeBehaviour : public Component {
 public:
  std::vector<Ref<CameraShakeSO>> camShakeList;
  Ref<GameSetting> setting;
  FIELDS(camShakeList, setting)

  // The one of the battle that is on; none outside.
  static Ref<CameraShakeBehaviour> Instance() { return instance; }

  void PlayShake(const Ref<CameraShakeSO>& shake);
  void PlayShake(const std::string& shakeName);
  void PlayShake(float duration, float strength);
  void PlayShakeWithDelay(float duration, float strength, float delay);

 protected:
  void OnCreate() override { instance = this; }
  void OnEnable() override;
  void OnUpdate() override;

 private:
  Task<> ShakeLater(float duration, float strength, float delay);

  static inline Ref<CameraShakeBehaviour> instance;
  float shakeDuration = 0;
  float shakeAmount = 0;
  Vec3 originalPos;
};
