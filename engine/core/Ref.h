#pragma once

#include <concepts>
#include <cstddef>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "engine/core/Object.h"

// A call through a handle whose object is gone or never was.
class EmptyRef : public std::logic_error {
 public:
  using std::logic_error::logic_error;
};
[[noreturn]] void ThrowEmptyRef(const std::type_info& type);

// A handle to an object that somebody else may destroy: it tests false from then on, and a call
// through it ends the callback that made it, with a line in the log. T may be an interface that
// objects implement.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : target(object), life(object ? &LifeOf(*object) : nullptr) {
    if (life) life->Hold();
  }
  Ref(const Ref& other) : target(other.target), life(other.life) {
    if (life) life->Hold();
  }
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}
  Ref(Ref&& other) noexcept : target(other.target), life(other.life) {
    other.target = nullptr;
    other.life = nullptr;
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(target, other.target);
    std::swap(life, other.life);
    return *this;
  }
  ~Ref() {
    if (life) life->Release();
  }

  explicit operator bool() const { return life && !life->IsGone(); }
  // Inlined even without optimisation, so that the log names the function that called.
  [[gnu::always_inline]] T& operator*() const {
    if (!*this) ThrowEmptyRef(typeid(T));
    return *target;
  }
  [[gnu::always_inline]] T* operator->() const { return &**this; }
  // For passing on at once; none when the object is gone.
  T* Get() const { return *this ? target : nullptr; }
  // The same object as another of its classes; empty when it is none.
  template <class U>
  Ref<U> As() const {
    return dynamic_cast<U*>(Get());
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }

 private:
  static Life& LifeOf(T& object) {
    if constexpr (std::derived_from<T, Object>)
      return object.GetLife();
    else
      return dynamic_cast<Object&>(object).GetLife();
  }

  T* target = nullptr;
  Life* life = nullptr;
};
