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
  Ref(T* object) : Ref(object, object ? &ObjectOf(*object).GetLife() : nullptr) {}
  Ref(const Ref& other) : target(other.target), life(other.life) {
    if (life) life->Hold();
  }
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get(), other.life) {}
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

  // Also tests true through all uses of a pooled object: how its own parts know each other.
  static Ref Lasting(T* object) {
    return {object, object ? &ObjectOf(*object).WholeLife() : nullptr};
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
    return {dynamic_cast<U*>(Get()), life};
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }

 private:
  template <class U>
  friend class Ref;

  Ref(T* target, Life* itsLife) : target(target), life(target ? itsLife : nullptr) {
    if (life) life->Hold();
  }
  static const Object& ObjectOf(const T& object) {
    if constexpr (std::derived_from<T, Object>)
      return object;
    else
      return dynamic_cast<const Object&>(object);
  }

  T* target = nullptr;
  Life* life = nullptr;
};
