#include "game/server/SaveSender.h"

#include <chrono>

#include "engine/core/Log.h"
#include "engine/system/JsonWriter.h"
#include "game/server/ServerDate.h"

namespace {

using std::chrono::milliseconds;
constexpr milliseconds untilNextTry(2000);
constexpr milliseconds untilNextTryAtTheEnd(100);
constexpr milliseconds patienceAtTheEnd(3000);
// For a server that has been away already, while all that it lacks lies on this device.
constexpr milliseconds patienceForTheNextStart(500);

}  // namespace

SaveSender::SaveSender(ServiceLink& link, Writer writer, const SaveStore::Parts& whole,
                       bool isStored)
    : link(link), writer(std::move(writer)), whole(whole.begin(), whole.end()) {
  if (isStored) return;
  isBehind = true;
  Send(whole);
}

SaveSender::~SaveSender() {
  if (!thread.joinable()) return;
  {
    std::unique_lock lock(mutex);
    isEnding = true;
    changed.notify_all();
    const bool canWait = writer.unsent && isFailing;
    changed.wait_for(lock, canWait ? patienceForTheNextStart : patienceAtTheEnd,
                     [&] { return waiting.empty() && !isSending; });
    if (!waiting.empty() || isSending) {
      Log::Error(writer.unsent && writer.unsent->IsKept()
                     ? "the server cannot be reached: the last save waits here for the next start"
                     : "the last save did not reach the server");
      waiting.clear();
      hasGivenUp = true;
      // Only then: the last logs still take this road.
      link.Abort();
    }
  }
  thread.join();
}

void SaveSender::Send(const SaveStore::Parts& parts) {
  std::lock_guard lock(mutex);
  if (end == Outcome::OtherDevice) return;
  for (const auto& [part, text] : parts) {
    whole[part] = text;
    lacking.insert(part);
  }
  ++writer.turn;
  // Nobody knows what ends the game before the service has answered.
  if (writer.unsent) writer.unsent->Keep(ArgumentsFor(whole));
  // A service that knows him no more may know him again later; one that has gone back asks him.
  if (end != Outcome::Done) return;
  for (const auto& [part, text] : parts) waiting[part] = text;
  date = ServerDate::OfDevice();
  if (!thread.joinable()) thread = std::thread(&SaveSender::Work, this);
  changed.notify_all();
}

void SaveSender::Change(Writer newWriter) {
  std::lock_guard lock(mutex);
  waiting.clear();
  refused.clear();
  writer = std::move(newWriter);
  arrived = 0;
  end = Outcome::Done;
}

std::vector<SaveType> SaveSender::TakeRefused() {
  std::lock_guard lock(mutex);
  return std::exchange(refused, {});
}

bool SaveSender::IsFailing() const {
  std::lock_guard lock(mutex);
  return isFailing || end != Outcome::Done;
}

bool SaveSender::IsKept() const {
  std::lock_guard lock(mutex);
  return !writer.unsent || writer.unsent->IsKept();
}

bool SaveSender::IsIdle() const {
  std::lock_guard lock(mutex);
  return waiting.empty() && !isSending;
}

Outcome SaveSender::End() const {
  std::lock_guard lock(mutex);
  return end;
}

void SaveSender::Settle() {
  std::unique_lock lock(mutex);
  changed.wait(lock, [&] { return isFailing || (waiting.empty() && !isSending); });
}

std::string SaveSender::ArgumentsFor(const Texts& parts) const {
  JsonWriter json;
  json.BeginObject();
  json.Key("server");
  json.Number(int64_t{writer.server});
  json.Key("writer");
  json.Number(writer.number);
  json.Key("turn");
  json.Number(writer.turn);
  json.Key("after");
  json.Number(arrived);
  json.Key("parts");
  json.BeginObject();
  for (const auto& [part, text] : parts) {
    json.Key(EnumName(part));
    json.Raw(text);
  }
  json.EndObject();
  json.EndObject();
  return json.Take();
}

void SaveSender::DropUnsent(Outcome outcome, const Texts& sent) {
  if (outcome == Outcome::Done)
    for (const auto& [part, text] : sent)
      if (!waiting.contains(part)) lacking.erase(part);
  // The last moments before another device took over are nothing that a player would choose.
  const bool isOver =
      outcome == Outcome::Done ? lacking.empty() : outcome == Outcome::OtherDevice && !isBehind;
  if (!isOver) return;
  isBehind = false;
  if (writer.unsent) writer.unsent->Drop();
}

void SaveSender::Work() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [&] { return isEnding || !waiting.empty(); });
    if (waiting.empty()) return;
    Texts parts = std::exchange(waiting, {});
    const ServerRequest request{"writeSave", ArgumentsFor(parts), writer.session, date};
    const int64_t turn = writer.turn;
    isSending = true;
    lock.unlock();
    const Outcome outcome = link.Ask(request).outcome;
    lock.lock();
    isSending = false;
    // Whoever saved then has become somebody else, and saves all anew.
    if (request.session != writer.session) {
      changed.notify_all();
      continue;
    }
    // Where nobody else has saved since, it gets all that it had.
    if (outcome == Outcome::GoneBack && std::exchange(arrived, 0) > 0) {
      waiting = whole;
      continue;
    }
    if (outcome == Outcome::Done) arrived = turn;
    isFailing = outcome == Outcome::Unreachable || outcome == Outcome::Refused;
    isBehind |= isFailing;
    // What has changed since then is newer; the rest waits again, and all of it goes together.
    if (outcome == Outcome::Unreachable && !hasGivenUp) waiting.merge(parts);
    if (outcome == Outcome::Refused) {
      Log::Error("the server refuses the save");
      for (const auto& [part, text] : parts) refused.push_back(part);
    }
    if (outcome == Outcome::SignedOut || outcome == Outcome::OtherDevice ||
        outcome == Outcome::GoneBack) {
      end = outcome;
      waiting.clear();
    }
    DropUnsent(outcome, parts);
    changed.notify_all();
    const bool wasEnding = isEnding;
    if (outcome == Outcome::Unreachable)
      changed.wait_for(lock, isEnding ? untilNextTryAtTheEnd : untilNextTry,
                       [&] { return isEnding && (!wasEnding || waiting.empty()); });
  }
}
