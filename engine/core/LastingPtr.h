#pragma once

#include <concepts>
#include <cstddef>

#include "engine/core/Ref.h"

// Something that stays where it is for the whole run (a sprite, a sound, a row of a table), or
// none. A call through none ends the callback that made it, with a line in the log.
template <class T>
class LastingPtr {
 public:
  LastingPtr() = default;
  LastingPtr(std::nullptr_t) {}
  LastingPtr(const T* target) : target(target) {}
  template <class Other>
  requires std::convertible_to<const Other*, const T*> LastingPtr(const LastingPtr<Other>& other)
      : target(other.Get()) {}

  explicit operator bool() const { return target; }
  [[gnu::always_inline]] const T& operator*() const {
    if (!target) ThrowEmptyRef(typeid(T));
    return *target;
  }
  [[gnu::always_inline]] const T* operator->() const { return &**this; }
  const T* Get() const { return target; }
  // The same as another of its classes; none when it is no such one.
  template <class Other>
  LastingPtr<Other> As() const {
    return dynamic_cast<const Other*>(target);
  }
  bool operator==(const LastingPtr&) const = default;

 private:
  const T* target = nullptr;
};
