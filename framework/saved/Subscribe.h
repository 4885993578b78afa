#pragma once

#include <type_traits>

#include "engine/core/Event.h"

// Adds the listener and tells it, and nobody else, how things stand.
template <class... Args>
void Subscribe(Event<Args...>& event, const typename Event<Args...>::Listener& listener,
               std::type_identity_t<Args>... now) {
  event += listener;
  Guard([&] { listener(std::forward<Args>(now)...); }, [&] { return listener.Describe(); });
}
