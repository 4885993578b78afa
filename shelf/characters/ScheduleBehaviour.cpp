/*
 * Runs the scheduled actions from the frame update, and only in frames where the game manager
 * allows updates.
 */
#include "shelf/characters/ScheduleBehaviour.h"

#include "engine/content/ContentType.h"
#include "game/root/GameManager.h"

COMPONENT(ScheduleBehaviour)

void ScheduleBehaviour::OnUpdate() {
  if (Tandrel::GameManager::Instance().CanUpdate()) schedules.Run();
}
