#include "game/server/SystemManager.h"

#include "framework/sound/SoundManager.h"
#include "framework/time/DateTimeUtil.h"
#include "framework/time/ScheduleSystem.h"
#include "game/root/GameConfig.h"
#include "game/scenes/SceneLoader.h"
#include "game/server/CdnSystem.h"
#include "game/server/FirebaseManager.h"
#include "game/server/identity/AppleLoginManager.h"

void SystemManager::Set() {
  systemLanguage = Device::Language();
  firebaseManager = &FirebaseManager::Instance();
  googleSignInManager = &GoogleSignInManager::Instance();
  appleLoginManager = &AppleLoginManager::Instance();
  cdnSystem = &CdnSystem::Instance();
  scheduleSystem = &Orvik::ScheduleSystem::Instance();
  sceneLoader = &SceneLoader::Instance();
  soundManager = &SoundManager::Instance();
}

bool SystemManager::isDevBuild() {
  return GameConfig::Instance() && GameConfig::Instance()->isDevBuild;
}
bool SystemManager::isApple() { return GameConfig::Instance() && GameConfig::Instance()->isApple; }
bool SystemManager::isOneStore() {
  return GameConfig::Instance() && GameConfig::Instance()->isOneStore;
}

bool SystemManager::SetSeverTime(const std::string& serverTime) {
  const auto date = DateTimeUtil::TryParse(serverTime + " +09:00");
  if (date) DateTimeUtil::SetServerTime(*date);
  return date.has_value();
}
