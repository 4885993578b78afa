#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Callback.h"
#include "server/ServiceLink.h"

// Takes questions to the service, on threads of its own, and brings the answers back into the
// frame.
class Courier {
 public:
  using Take = Callback<void(const ServerAnswer&)>;

  explicit Courier(ServiceLink& link) : link(link) {}
  // Nobody waits for the rest.
  ~Courier();
  Courier(const Courier&) = delete;

  void Send(ServerRequest request, Take onAnswer = {});
  // Once a frame. A game that is played by hand waits here until all have been answered: its hours
  // pass in seconds.
  void Deliver();
  // Gives what is on its way so many seconds to arrive.
  void Finish(double seconds);

 private:
  struct Question {
    ServerRequest request;
    Take onAnswer;
    ServerAnswer answer;
    bool isAnswered = false;
  };
  void Work();
  bool IsAllAnswered() const;

  ServiceLink& link;
  std::mutex mutex;
  std::condition_variable changed;
  // In the order asked. Threads only touch a question's request and its answer.
  std::deque<std::unique_ptr<Question>> questions;
  std::deque<Question*> waiting;
  std::vector<std::thread> threads;
  size_t idle = 0;
  bool isEnding = false;
};
