#pragma once

#include <string>

#include "engine/system/Device.h"
#include "framework/base/Singleton.h"

class AppleLoginManager;
class CdnSystem;
class FirebaseManager;
class GoogleSignInManager;
class SceneLoader;
class SoundManager;
namespace Orvik {
class ScheduleSystem;
}

// Holds the services of which there is one, and knows what kind of build is running.
class SystemManager : public Singleton<SystemManager> {
 public:
  // Finds them all; for the first scene.
  void Set();

  Ref<FirebaseManager> firebaseManager;
  Ref<GoogleSignInManager> googleSignInManager;
  Ref<AppleLoginManager> appleLoginManager;
  Ref<CdnSystem> cdnSystem;
  Ref<Orvik::ScheduleSystem> scheduleSystem;
  Ref<SceneLoader> sceneLoader;
  Ref<SoundManager> soundManager;
  SystemLanguage systemLanguage = SystemLanguage::Other;

  // As GameConfig says; false before there is one.
  static bool isDevBuild();
  static bool isApple();
  static bool isOneStore();

  // From the start check, "2026-12-23 18:30:05" in Korea. False for what is no date; then the
  // game's clock stays as it is.
  static bool SetSeverTime(const std::string& serverTime);
};
