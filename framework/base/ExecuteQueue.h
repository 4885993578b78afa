#pragma once

#include <deque>
#include <mutex>
#include <stdexcept>
#include <utility>

// First in, first out, from any thread to any thread.
template <class T>
class ExecuteQueue {
 public:
  int Count() const {
    std::lock_guard lock(mutex);
    return static_cast<int>(items.size());
  }
  void Enqueue(T item) {
    std::lock_guard lock(mutex);
    items.push_back(std::move(item));
  }
  T Dequeue() {
    std::lock_guard lock(mutex);
    if (items.empty()) throw std::out_of_range("the queue is empty");
    T item = std::move(items.front());
    items.pop_front();
    return item;
  }
  // False, and item as it was, when the queue is empty.
  bool TryDequeue(T& item) {
    std::lock_guard lock(mutex);
    if (items.empty()) return false;
    item = std::move(items.front());
    items.pop_front();
    return true;
  }
  void Clear() {
    std::lock_guard lock(mutex);
    items.clear();
  }

 private:
  mutable std::mutex mutex;
  std::deque<T> items;
};
