/*
 * Passes actions from any thread to the queue that the controller empties in its update. The mutex
 * here guards only the reference to the controller, since the queue has a lock of its own.
 */
#include "framework/base/MainThreadManager.h"

#include "engine/core/Log.h"

Ref<MainThreadController> MainThreadManager::controller() {
  std::lock_guard lock(mutex);
  return current;
}

void MainThreadManager::SetController(Ref<MainThreadController> value) {
  std::lock_guard lock(mutex);
  current = std::move(value);
}

bool MainThreadManager::isEmpty() {
  if (controller()) return false;
  Log::Info("MainThreadController is Empty");
  return true;
}

MainThreadManager& MainThreadManager::Enqueue(Callback<void()> action) {
  if (!isEmpty()) MainThreadController::Enqueue(std::move(action));
  return manager();
}
