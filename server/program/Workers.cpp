#include "server/program/Workers.h"

#include <sys/resource.h>

namespace {

// Of 20.
constexpr int lowPriority = 10;

}  // namespace

Workers::Workers(size_t count, size_t mostWaiting, bool isLow)
    : mostWaiting(mostWaiting), isLow(isLow) {
  for (size_t i = 0; i < count; ++i) threads.emplace_back(&Workers::Work, this);
}

bool Workers::Take(std::function<void()> work) {
  std::lock_guard lock(mutex);
  if (isEnding || waiting.size() >= mostWaiting) return false;
  waiting.push_back(std::move(work));
  changed.notify_one();
  return true;
}

void Workers::End() {
  {
    std::lock_guard lock(mutex);
    isEnding = true;
    changed.notify_all();
  }
  threads.clear();
}

void Workers::Work() {
  // Of this thread alone.
  if (isLow) setpriority(PRIO_PROCESS, 0, lowPriority);
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [&] { return isEnding || !waiting.empty(); });
    if (waiting.empty()) return;
    const auto work = std::move(waiting.front());
    waiting.pop_front();
    lock.unlock();
    work();
    lock.lock();
  }
}
