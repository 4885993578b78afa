#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"

// A saved text under a name.
class UserInfoString : public IUserInfoData {
 public:
  // The new text and the reason.
  using Changed = Event<const std::string&, std::string_view>;

  UserInfoString() = default;
  explicit UserInfoString(std::string value) : value(std::move(value)) {}

  const std::string& Identifier() const override { return identifier; }
  const std::string& Value() const { return value; }

  void Set(std::string text, std::string_view eventName);

  // Calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }

  void SetByJson(std::string_view json);
  // The text alone.
  const std::string& ToJson() const { return value; }

  std::string identifier;
  std::string value;
  Changed onValueChanged;
  SAVED(value, identifier)
};
