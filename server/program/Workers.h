#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// A few threads for what keeps a processor busy, so that nothing else has to wait for it.
class Workers {
 public:
  // Those of low priority come behind all who answer players. They are not for what mostly asks the
  // database: who shares a commit with a thread that gets no processor waits with it.
  Workers(size_t count, size_t mostWaiting, bool isLow = false);
  ~Workers() { End(); }

  // False when there is too much to do already.
  bool Take(std::function<void()> work);
  // Does what it has taken, and takes no more.
  void End();

 private:
  void Work();

  const size_t mostWaiting;
  const bool isLow;
  std::mutex mutex;
  std::condition_variable changed;
  std::deque<std::function<void()>> waiting;
  bool isEnding = false;
  std::vector<std::jthread> threads;
};
