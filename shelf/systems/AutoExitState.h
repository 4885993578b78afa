#pragma once

#include "engine/core/Cancel.h"
#include "framework/state/BaseState.h"

namespace Orvik {

// Reports when it has lasted for a given game time. Its owner decides what follows.
class AutoExitState : public BaseState {
 public:
  AutoExitState(Callback<void()> onCompleted, int milliSeconds);
  ~AutoExitState() override { cancel.Cancel(); }

  int milliSeconds;
  Callback<void()> onCompleted;

 private:
  void StartDelay();
  void StopDelay() { cancel.Cancel(); }

  // Of the current stay's report.
  CancelSource cancel;
};

}  // namespace Orvik
