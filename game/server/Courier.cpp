#include "game/server/Courier.h"

#include <algorithm>
#include <chrono>

#include "engine/core/Failure.h"
#include "engine/core/Time.h"

namespace {

// One slow answer keeps no other from coming.
constexpr size_t mostThreads = 4;

}  // namespace

Courier::~Courier() {
  {
    std::lock_guard lock(mutex);
    isEnding = true;
    waiting.clear();
  }
  link.Abort();
  changed.notify_all();
  for (std::thread& thread : threads) thread.join();
}

void Courier::Send(ServerRequest request, Take onAnswer) {
  std::lock_guard lock(mutex);
  questions.push_back(std::make_unique<Question>());
  questions.back()->request = std::move(request);
  questions.back()->onAnswer = std::move(onAnswer);
  waiting.push_back(questions.back().get());
  // By hand, all comes in the order asked: the same run ends the same way.
  const size_t most = Time::IsManual() ? 1 : mostThreads;
  if (idle < waiting.size() && threads.size() < most) threads.emplace_back(&Courier::Work, this);
  changed.notify_all();
}

void Courier::Work() {
  std::unique_lock lock(mutex);
  while (true) {
    ++idle;
    changed.wait(lock, [&] { return isEnding || !waiting.empty(); });
    --idle;
    if (isEnding) return;
    Question* question = waiting.front();
    waiting.pop_front();
    lock.unlock();
    ServerAnswer answer = link.Ask(question->request);
    lock.lock();
    question->answer = std::move(answer);
    question->isAnswered = true;
    changed.notify_all();
  }
}

bool Courier::IsAllAnswered() const {
  return std::ranges::all_of(questions, [](const auto& question) { return question->isAnswered; });
}

void Courier::Deliver() {
  std::unique_lock lock(mutex);
  if (Time::IsManual() && link.IsPrompt()) changed.wait(lock, [&] { return IsAllAnswered(); });
  std::vector<std::unique_ptr<Question>> answered;
  for (auto& question : questions)
    if (question->isAnswered) answered.push_back(std::move(question));
  std::erase(questions, nullptr);
  lock.unlock();
  for (const auto& question : answered)
    Guard([&] { question->onAnswer(question->answer); },
          [&] { return "what follows " + question->request.function; });
}

void Courier::Finish(double seconds) {
  std::unique_lock lock(mutex);
  changed.wait_for(lock, std::chrono::duration<double>(seconds), [&] { return IsAllAnswered(); });
}
