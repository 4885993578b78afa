#include "server/program/Visitors.h"

#include <sys/socket.h>

Visitors::Visitors(size_t places)
    : places(places), watch([this](std::stop_token end) { SendSlowOnesAway(end); }) {}

Visitors::Visitor& Visitors::Enter(int socket) {
  std::lock_guard lock(mutex);
  return all.try_emplace(socket, socket).first->second;
}

void Visitors::Leave(const Visitor& visitor) {
  std::lock_guard lock(mutex);
  all.erase(visitor.socket);
}

void Visitors::SendSlowOnesAway(std::stop_token end) {
  std::unique_lock lock(mutex);
  while (!end.stop_requested()) {
    ending.wait_for(lock, end, std::chrono::seconds(1), [] { return false; });
    const bool isCrowded = all.size() > places / 2 || bytes > mostBytes / 2;
    const auto longAgo = Clock::now() - (isCrowded ? patienceInCrowds : patience);
    // Whoever serves him finds out, and closes it.
    for (const auto& [socket, visitor] : all)
      if (visitor.since.load() < longAgo) shutdown(socket, SHUT_RDWR);
  }
}
