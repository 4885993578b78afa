#include "engine/core/Wait.h"

#include <vector>

namespace {

// The waits of each phase in the order in which they began, with gaps where one ended.
std::vector<Wait*> frameWaits, fixedStepWaits;
// A flow's own condition ended the use that the flow belongs to, or somebody destroyed what was in
// use.
bool hasOutlived = false;

std::vector<Wait*>& WaitsOf(WaitPhase phase) {
  return phase == WaitPhase::Frame ? frameWaits : fixedStepWaits;
}

int64_t Now(WaitPhase phase) {
  return phase == WaitPhase::Frame ? Time::Frame() : Time::FixedSteps();
}

}  // namespace

Wait::~Wait() {
  if (flow) WaitsOf(phase)[place] = nullptr;
}

void Wait::Begin(Flow& waiting) {
  if (waiting.IsOutlived()) throw Cancelled();
  auto& waits = WaitsOf(phase);
  flow = &waiting;
  flow->isAtWait = true;
  place = waits.size();
  begun = Now(phase);
  waits.push_back(this);
}

bool Wait::IsOver() {
  if (cancel.IsCancelled()) return true;
  // The condition is the flow's own code: it may drop its flow, and what it throws goes there.
  flow->isAtWait = false;
  bool isDue = true;
  try {
    isDue = IsDue();
  } catch (...) {
    failure = std::current_exception();
  }
  flow->isAtWait = true;
  return isDue;
}

void Wait::EndOutlivedSoon() { hasOutlived = true; }

void Wait::Run(WaitPhase phase) {
  if (std::exchange(hasOutlived, false)) EndOutlived();
  auto& waits = WaitsOf(phase);
  for (size_t i = 0; i < waits.size(); ++i) {
    Wait* wait = waits[i];
    if (!wait || wait->begun == Now(phase) || !wait->IsOver()) continue;
    waits[i] = nullptr;
    Flow* flow = std::exchange(wait->flow, nullptr);
    flow->isAtWait = false;
    flow->self.resume();
  }
  size_t kept = 0;
  for (Wait* wait : waits) {
    if (!wait) continue;
    wait->place = kept;
    waits[kept++] = wait;
  }
  waits.resize(kept);
  if (std::exchange(hasOutlived, false)) EndOutlived();
}

void Wait::EndOutlived() {
  for (auto* waits : {&frameWaits, &fixedStepWaits})
    for (size_t i = 0; i < waits->size(); ++i) {
      Flow* flow = (*waits)[i] ? (*waits)[i]->flow : nullptr;
      // What it waits for may be another's and go on.
      while (flow && !flow->IsOutlived()) flow = flow->waiter;
      if (flow && flow->IsWaiting())
        flow->EndAtWait();
      else if (flow)
        hasOutlived = true;
    }
}

void Wait::Reset() {
  for (auto* waits : {&frameWaits, &fixedStepWaits}) {
    for (Wait* wait : *waits)
      if (wait) wait->flow = nullptr;
    waits->clear();
  }
}
