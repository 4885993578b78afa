#pragma once

#include <chrono>
#include <functional>
#include <thread>

// Waits for what a disk, a thread or another program does in its own time, whatever the game's
// clock says. False when it has not come true after a minute.
inline bool ComesTrue(
    const std::function<bool()>& isSo, const std::function<void()>& meanwhile = [] {}) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
  while (!isSo()) {
    if (std::chrono::steady_clock::now() > end) return false;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    meanwhile();
  }
  return true;
}
