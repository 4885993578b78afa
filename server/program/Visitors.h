#pragma once

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <unordered_map>

// Who is connected to the server. A place and memory are only his while he asks and listens:
// whoever takes too long over a request, or over its answer, is sent away.
class Visitors {
 public:
  using Clock = std::chrono::steady_clock;
  static constexpr std::chrono::seconds patience{75};
  // Once half of the places, or of the memory for what they say and hear, are taken.
  static constexpr std::chrono::seconds patienceInCrowds{5};
  static constexpr size_t mostBytes = 512 << 20;

  struct Visitor {
    explicit Visitor(int socket) : socket(socket) {}
    // From now on he has to do something.
    void Expect() { since = Clock::now(); }
    // It is the server that takes its time.
    void Serve() { since = Clock::time_point::max(); }

    const int socket;
    std::atomic<Clock::time_point> since = Clock::now();
  };

  explicit Visitors(size_t places);

  Visitor& Enter(int socket);
  // Before the socket is closed.
  void Leave(const Visitor& visitor);

  void Hold(size_t count) { bytes += count; }
  void Release(size_t count) { bytes -= count; }
  bool IsFull() const { return bytes > mostBytes; }

 private:
  void SendSlowOnesAway(std::stop_token end);

  const size_t places;
  std::atomic<size_t> bytes = 0;
  std::mutex mutex;
  std::unordered_map<int, Visitor> all;
  std::condition_variable_any ending;
  std::jthread watch;
};
