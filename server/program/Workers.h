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
  explicit Workers(size_t count);
  ~Workers() { End(); }

  // False when there is too much to do already.
  bool Take(std::function<void()> work);
  // Does what it has taken, and takes no more.
  void End();

 private:
  void Work();

  std::mutex mutex;
  std::condition_variable changed;
  std::deque<std::function<void()>> waiting;
  bool isEnding = false;
  std::vector<std::jthread> threads;
};
