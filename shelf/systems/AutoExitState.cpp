#include "shelf/systems/AutoExitState.h"

#include "engine/core/Wait.h"

namespace Orvik {

namespace {

// No method: a state may be destroyed while it waits, whoever owns it.
Task<> Report(double seconds, CancelSource cancel, Callback<void()> onCompleted) {
  co_await Delay(seconds, cancel);
  onCompleted();
}

}  // namespace

AutoExitState::AutoExitState(Callback<void()> onCompleted, int milliSeconds)
    : milliSeconds(milliSeconds), onCompleted(std::move(onCompleted)) {
  if (!this->onCompleted) return;
  OnEnter += {this, &AutoExitState::StartDelay};
  OnExit += {this, &AutoExitState::StopDelay};
}

void AutoExitState::StartDelay() {
  cancel.Cancel();
  Report(milliSeconds / 1000.0, cancel.Renew(), onCompleted).Forget();
}

}  // namespace Orvik
