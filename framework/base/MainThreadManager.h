#pragma once

#include <mutex>

#include "engine/core/Ref.h"
#include "framework/base/MainThreadController.h"
#include "framework/base/Manager.h"

// Hands work from any thread to the main loop.
class MainThreadManager : public Manager<MainThreadManager> {
 public:
  static Ref<MainThreadController> controller();
  static void SetController(Ref<MainThreadController> value);

  // Whether nobody is there to run anything, which the log then says.
  static bool isEmpty();
  // Dropped when isEmpty().
  static MainThreadManager& Enqueue(Callback<void()> action);

 private:
  static inline std::mutex mutex;
  static inline Ref<MainThreadController> current;
};
