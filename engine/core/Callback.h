#pragma once

#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>

#include "engine/core/Failure.h"
#include "engine/core/Object.h"
#include "engine/core/Ref.h"

template <class Signature>
class Callback;

// Something to call later, or nothing. It is one of
//
//   {this, &Popup_Sweep::OnCount}              an object and its method
//   {this, [=](auto& self) { ... }}            a lambda tied to an object, which it receives
//   [] { ... }                                 a lambda or function that touches no object
//
// and does nothing once its object is gone. Two are equal when they call the same method of the
// same object; a lambda equals only its own copies, so whoever wants to remove one keeps it. A
// method may leave out all the arguments, and may be a flow, which then runs by itself.
template <class R, class... Args>
class Callback<R(Args...)> {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class T, class Method>
  requires std::is_member_function_pointer_v<Method> Callback(T* object, Method method) {
    Bind(object, method);
  }
  // Picks the right one of several methods of the same name.
  template <class T>
  Callback(T* object, R (T::*method)(Args...)) {
    Bind(object, method);
  }

  template <class T, class Lambda>
  requires(!std::is_member_function_pointer_v<Lambda> && std::invocable<Lambda&, T&, Args...>)
      Callback(T* object, Lambda lambda)
      : life(&object->GetLife()),
        self(object),
        call(&CallTied<T, Lambda>),
        state(std::make_shared<Lambda>(std::move(lambda))) {
    life->Hold();
  }

  template <class Function>
  requires(!std::same_as<std::remove_cvref_t<Function>, Callback> &&
           std::invocable<Function&, Args...>) Callback(Function free)
      : call(&CallFree<Function>) {
    if constexpr (std::is_pointer_v<Function>)
      std::memcpy(function.data(), &free, sizeof(free));
    else
      state = std::make_shared<Function>(std::move(free));
  }

  Callback(const Callback& other)
      : life(other.life),
        self(other.self),
        call(other.call),
        function(other.function),
        state(other.state) {
    if (life) life->Hold();
  }
  Callback(Callback&& other) noexcept { Swap(other); }
  Callback& operator=(Callback other) noexcept {
    Swap(other);
    return *this;
  }
  ~Callback() {
    if (life) life->Release();
  }

  // False when there is nothing to call, or nobody any more to call it on.
  explicit operator bool() const { return call && !IsGone(); }
  bool IsGone() const { return life && life->IsGone(); }

  R operator()(Args... args) const {
    if (*this) return call(*this, std::forward<Args>(args)...);
    if constexpr (!std::is_void_v<R>) return R();
  }

  bool operator==(const Callback& other) const {
    return call == other.call && self == other.self && function == other.function &&
           state == other.state && IsGone() == other.IsGone();
  }

  // For the log: the method's name where it can be told.
  std::string Describe() const {
    if (!call) return "nothing";
    void* address;
    std::memcpy(&address, function.data(), sizeof(address));
    const std::string name = state ? std::string() : FunctionAt(address);
    return name.empty() ? "a callback" : name;
  }

 private:
  // `Owner` is the class that has the method, so that it is the same one to its subclasses.
  template <class T, class Function, class Owner>
  void Bind(T* object, Function Owner::*method) {
    static_assert(sizeof(method) <= sizeof(function));
    if (!object) return;
    life = &object->GetLife();
    life->Hold();
    self = static_cast<Owner*>(object);
    call = &CallMethod<Owner, Function Owner::*>;
    std::memcpy(function.data(), &method, sizeof(method));
  }

  void Swap(Callback& other) noexcept {
    std::swap(life, other.life);
    std::swap(self, other.self);
    std::swap(call, other.call);
    std::swap(function, other.function);
    std::swap(state, other.state);
  }

  template <class Function, class... Passed>
  static R Invoke(Function&& function, Passed&&... passed) {
    using Result = std::invoke_result_t<Function, Passed...>;
    if constexpr (!std::is_void_v<R>) {
      return std::invoke(function, std::forward<Passed>(passed)...);
    } else if constexpr (requires(Result result) { result.Forget(); }) {
      std::invoke(function, std::forward<Passed>(passed)...).Forget();
    } else {
      static_cast<void>(std::invoke(function, std::forward<Passed>(passed)...));
    }
  }

  template <class T, class Method>
  static R CallMethod(const Callback& callback, Args... args) {
    Method method;
    std::memcpy(&method, callback.function.data(), sizeof(method));
    T& object = *static_cast<T*>(callback.self);
    if constexpr (std::invocable<Method, T&, Args...>)
      return Invoke(method, object, std::forward<Args>(args)...);
    else
      return Invoke(method, object);
  }
  template <class T, class Lambda>
  static R CallTied(const Callback& callback, Args... args) {
    // Held, for the lambda may drop the callback that it stands in.
    const auto state = callback.state;
    return Invoke(*static_cast<Lambda*>(state.get()), *static_cast<T*>(callback.self),
                  std::forward<Args>(args)...);
  }
  template <class Function>
  static R CallFree(const Callback& callback, Args... args) {
    if constexpr (std::is_pointer_v<Function>) {
      Function function;
      std::memcpy(&function, callback.function.data(), sizeof(function));
      return Invoke(function, std::forward<Args>(args)...);
    } else {
      const auto state = callback.state;
      return Invoke(*static_cast<Function*>(state.get()), std::forward<Args>(args)...);
    }
  }

  Life* life = nullptr;
  void* self = nullptr;
  R (*call)(const Callback&, Args...) = nullptr;
  std::array<std::byte, 16> function{};
  std::shared_ptr<void> state;
};
