#include "engine/core/Wait.h"

#include <vector>

namespace {

// The waits of one phase in the order in which they began, with gaps where one ended.
struct Queue {
  std::vector<Wait*> waits;
  int64_t turn = 0;
};
Queue queues[2];

}  // namespace

Wait::~Wait() {
  if (flow) queues[static_cast<int>(phase)].waits[place] = nullptr;
}

void Wait::Begin(Flow& waiting) {
  Queue& queue = queues[static_cast<int>(phase)];
  flow = &waiting;
  flow->isAtWait = true;
  place = queue.waits.size();
  begun = phase == WaitPhase::Frame ? Time::Frame() : queue.turn;
  queue.waits.push_back(this);
}

bool Wait::IsOver() {
  if (cancel.IsCancelled()) return true;
  try {
    return IsDue();
  } catch (...) {
    // The condition is the flow's own code, so the flow gets to know.
    failure = std::current_exception();
    return true;
  }
}

void Wait::Run(WaitPhase phase) {
  Queue& queue = queues[static_cast<int>(phase)];
  queue.turn = phase == WaitPhase::Frame ? Time::Frame() : queue.turn + 1;
  for (size_t i = 0; i < queue.waits.size(); ++i) {
    Wait* wait = queue.waits[i];
    if (!wait || wait->begun == queue.turn || !wait->IsOver()) continue;
    queue.waits[i] = nullptr;
    Flow* flow = std::exchange(wait->flow, nullptr);
    flow->isAtWait = false;
    flow->self.resume();
  }
  size_t kept = 0;
  for (Wait* wait : queue.waits) {
    if (!wait) continue;
    wait->place = kept;
    queue.waits[kept++] = wait;
  }
  queue.waits.resize(kept);
}
