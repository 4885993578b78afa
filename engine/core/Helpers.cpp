#include "engine/core/Helpers.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace {

class Crew {
 public:
  static Crew& Get() {
    static Crew crew;
    return crew;
  }

  void Add(std::function<void()> work) {
    bool isFirst;
    {
      const std::lock_guard lock(mutex);
      isFirst = waiting.empty();
      waiting.push_back(std::move(work));
    }
    // Waking somebody takes longer than most that is asked here: they wake each other.
    if (isFirst) hasWork.notify_one();
  }

  // Before all that can wait.
  void AddUrgent(int count, const std::function<void()>& work) {
    {
      const std::lock_guard lock(mutex);
      waiting.insert(waiting.begin(), std::min<size_t>(count, threads.size()), work);
    }
    hasWork.notify_all();
  }

  void Finish() {
    std::unique_lock lock(mutex);
    while (DoNext(lock)) continue;
    isIdle.wait(lock, [this] { return busy == 0; });
  }

 private:
  Crew() {
    constexpr unsigned most = 7;
    const unsigned cores = std::thread::hardware_concurrency();
    for (unsigned i = 1; i < std::min(cores, most + 1); ++i)
      threads.emplace_back([this](const std::stop_token& stop) {
        std::unique_lock lock(mutex);
        while (hasWork.wait(lock, stop, [this] { return !waiting.empty(); })) {
          if (waiting.size() > 1) hasWork.notify_one();
          DoNext(lock);
        }
      });
  }

  bool DoNext(std::unique_lock<std::mutex>& lock) {
    if (waiting.empty()) return false;
    auto work = std::move(waiting.front());
    waiting.pop_front();
    ++busy;
    lock.unlock();
    work();
    work = nullptr;
    lock.lock();
    if (--busy == 0) isIdle.notify_all();
    return true;
  }

  std::mutex mutex;
  std::condition_variable_any hasWork;
  std::condition_variable_any isIdle;
  std::deque<std::function<void()>> waiting;
  int busy = 0;
  // Last, so that they end before what they use.
  std::vector<std::jthread> threads;
};

}  // namespace

void Helpers::Later(std::function<void()> work) { Crew::Get().Add(std::move(work)); }
void Helpers::Finish() { Crew::Get().Finish(); }

void Helpers::Share(int most, const std::function<void()>& work) {
  // Outlives this call for a helper that comes too late.
  struct Shift {
    std::mutex mutex;
    std::condition_variable isOver;
    int working = 0;
    bool isClosed = false;
  };
  const auto shift = std::make_shared<Shift>();
  Crew::Get().AddUrgent(most, [shift, &work] {
    std::unique_lock lock(shift->mutex);
    if (shift->isClosed) return;
    ++shift->working;
    lock.unlock();
    work();
    lock.lock();
    if (--shift->working == 0) shift->isOver.notify_all();
  });
  work();
  std::unique_lock lock(shift->mutex);
  shift->isClosed = true;
  shift->isOver.wait(lock, [&] { return shift->working == 0; });
}
