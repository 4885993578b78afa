#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/Callback.h"

// Callbacks to run, in the order added, when something happens. Whoever is on the list when it is
// raised is called, even if one before takes it off. One that fails is logged and the rest
// still run. Added twice, called twice; removing takes the one added last.
template <class... Args>
class Event {
 public:
  using Listener = Callback<void(Args...)>;

  Event& operator+=(Listener listener) {
    if (!listener) return *this;
    List kept;
    if (listeners)
      std::copy_if(listeners->begin(), listeners->end(), std::back_inserter(kept),
                   [](const Listener& one) { return !one.IsGone(); });
    kept.push_back(std::move(listener));
    listeners = std::make_shared<const List>(std::move(kept));
    return *this;
  }

  Event& operator-=(const Listener& listener) {
    if (!listeners) return *this;
    const auto last = std::find(listeners->rbegin(), listeners->rend(), listener);
    if (last == listeners->rend()) return *this;
    List kept = *listeners;
    kept.erase(kept.begin() + (listeners->rend() - last) - 1);
    listeners = kept.empty() ? nullptr : std::make_shared<const List>(std::move(kept));
    return *this;
  }

  // Leaves this listener on the list once, wherever it stood before.
  void Rebind(const Listener& listener) {
    *this -= listener;
    *this += listener;
  }

  void operator()(Args... args) const {
    const auto snapshot = listeners;
    if (!snapshot) return;
    for (const Listener& listener : *snapshot)
      Guard([&] { listener(args...); }, [&] { return listener.Describe(); });
  }

  void Clear() { listeners = nullptr; }
  int Count() const {
    if (!listeners) return 0;
    return static_cast<int>(std::count_if(listeners->begin(), listeners->end(),
                                          [](const Listener& one) { return !one.IsGone(); }));
  }
  bool IsEmpty() const { return Count() == 0; }

 private:
  using List = std::vector<Listener>;
  std::shared_ptr<const List> listeners;
};
