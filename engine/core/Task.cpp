#include "engine/core/Task.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/core/Failure.h"

namespace {

std::vector<Flow*>& ForgottenFlows() {
  static std::vector<Flow*> flows;
  return flows;
}

// The flows that the latest failure went through, innermost first.
struct Trail {
  std::exception_ptr failure;
  std::string names;
} trail;

// "Task<> BattleGate::Open(BattleGate::Open()::_ZN10...Frame*)" is BattleGate::Open to its readers.
std::string_view ShortName(std::string_view name) {
  name = name.substr(0, name.find('('));
  return name.substr(name.rfind(' ') + 1);
}

}  // namespace

Flow::~Flow() {
  // Dropped before its end: whoever waits for it waits for nothing any more.
  if (waiter) {
    waiter->awaited = nullptr;
    waiter->isAtWait = true;
  }
  if (awaited) awaited->waiter = nullptr;
  if (held) {
    --held->users;
    held->Release();
  }
  if (use) use->Release();
}

void Flow::Hold(const Object& object) {
  held = &object.WholeLife();
  held->Hold();
  ++held->users;
  if (&object.GetLife() == held) return;
  use = &object.GetLife();
  use->Hold();
}

void Flow::EndAtWait() {
  isAtWait = false;
  if (awaited) std::exchange(awaited, nullptr)->waiter = nullptr;
  self.resume();
}

bool Flow::IsWaiting() const {
  const Flow* innermost = this;
  while (innermost->awaited) innermost = innermost->awaited;
  return innermost->isAtWait;
}

void Flow::Fail() {
  failure = std::current_exception();
  if (trail.failure != failure) trail = {failure, {}};
  if (!trail.names.empty()) trail.names += " < ";
  trail.names += ShortName(name);
}

void Flow::Forget() {
  isForgotten = true;
  ForgottenFlows().push_back(this);
}

void Flow::Close() {
  if (failure) {
    const std::string names = trail.failure == failure ? trail.names : std::string(ShortName(name));
    trail = {};
    try {
      std::rethrow_exception(failure);
    } catch (const Cancelled&) {
      // The usual end of many, and it has to be quick.
    } catch (...) {
      ReportFailure(names);
    }
  }
  if (isForgotten) {
    auto& flows = ForgottenFlows();
    // Flows that end are mostly young ones.
    *std::find(flows.rbegin(), flows.rend(), this) = flows.back();
    flows.pop_back();
  }
  self.destroy();
}

void Flow::DestroyForgotten() {
  auto& flows = ForgottenFlows();
  while (!flows.empty()) {
    Flow* flow = flows.back();
    flows.pop_back();
    flow->self.destroy();
  }
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  std::exception_ptr failure;
  for (auto& task : tasks) {
    try {
      co_await task;
    } catch (...) {
      if (!failure) failure = std::current_exception();
    }
  }
  if (failure) std::rethrow_exception(failure);
}
