#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "framework/base/ExecuteQueue.h"

// Runs every frame what other threads have for the main loop. Works only where a scene holds one.
class MainThreadController : public Component {
 public:
  // From any thread. It may be a flow.
  static void Enqueue(Callback<void()> action) { executionQueue.Enqueue(std::move(action)); }

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  static inline ExecuteQueue<Callback<void()>> executionQueue;
};
