#include "game/root/GameManager.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "game/root/GameConfig.h"
#include "game/save/UserInfoModel.h"

COMPONENT(Tandrel::GameManager)

namespace Tandrel {

bool GameManager::isDevBuild() const { return gameConfig->isDevBuild; }

void GameManager::ReadyBattlePower(float) { NotBuiltYet("GameManager::ReadyBattlePower"); }

void GameManager::OnCreate() {
  if (instance) {
    Owner().DestroyNow();
    return;
  }
  instance = this;
  Owner().KeepAcrossScenes();
  gameConfig->Set();
  userInfo->Init();
}

void GameManager::OnPause(bool isPaused) {
  // Whoever leaves the game may never come back to it: the device ends it without a word.
  if (IsRoot() && isPaused) userInfo->SaveAll();
}

void GameManager::OnQuit() {
  if (IsRoot()) userInfo->SaveAll();
}

}  // namespace Tandrel
