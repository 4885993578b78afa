#include "framework/base/MainThreadController.h"

#include "engine/content/ContentType.h"
#include "framework/base/MainThreadManager.h"

COMPONENT(MainThreadController)

void MainThreadController::OnCreate() { MainThreadManager::SetController(this); }

void MainThreadController::OnUpdate() {
  // One that fails ends the turn; those behind it run in the next frame. The queue stays open
  // meanwhile, so that an action may wait for a thread that adds another.
  Callback<void()> action;
  while (executionQueue.TryDequeue(action)) action();
}
