#pragma once

#include <memory>

// Ends the flows that wait with it, silently, each at its wait. Copies are the same source. Made
// empty; cancelling an empty, used or released one is harmless.
class CancelSource {
 public:
  // A fresh source in place of this one; flows that wait with the old one go on.
  CancelSource& Renew() {
    state = std::make_shared<bool>(false);
    return *this;
  }
  void Cancel() const {
    if (state) *state = true;
  }
  // Lets go of the source without cancelling it.
  void Release() { state = nullptr; }

  bool IsCancelled() const { return state && *state; }
  // Whether there is one that can still be cancelled.
  explicit operator bool() const { return state && !*state; }

 private:
  std::shared_ptr<bool> state;
};
