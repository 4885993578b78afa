/*
 * Finds or makes the one root on first use, keeps it for later calls, and hangs other services
 * under it.
 */
#include "shelf/systems/GameManager.h"

#include <stdexcept>

#include "engine/core/Scenes.h"

namespace Orvik {

GameManager& GameManager::Instance() {
  if (!instance) instance = Scenes::FindActive<GameManager>();
  if (!instance) {
    // While quitting, a root already there is still returned, but none is made.
    if (Scenes::IsQuitting()) throw std::logic_error("GameManager was asked for while quitting");
    instance = &SceneObject::Create("GameManager").Add<GameManager>();
  }
  return *instance;
}

void GameManager::SetManager(Component& manager) { manager.Owner().SetParent(&Owner()); }

void GameManager::OnCreate() { Owner().KeepAcrossScenes(); }

}  // namespace Orvik
