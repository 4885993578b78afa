#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"

// A saved 32-bit number under a name.
class UserInfoInt : public IUserInfoData {
 public:
  // The new value, how much was added (0 when it was set), and the reason.
  using Changed = Event<int, int, std::string_view>;

  UserInfoInt() = default;
  explicit UserInfoInt(std::string identifier, int value = 0)
      : identifier(std::move(identifier)), value(value) {}

  const std::string& Identifier() const override { return identifier; }

  void Add(int amount, std::string_view eventName);
  void Set(int newValue, std::string_view eventName);

  // Calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }

  // The value alone, as a number.
  void SetByJson(std::string_view json);
  std::string ToJson() const { return std::to_string(value); }

  std::string identifier;
  int value = 0;
  Changed onValueChanged;
  SAVED(value, identifier)
};
