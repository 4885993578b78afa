#pragma once

#include "framework/saved/UserInfoWithLongValue.h"

// A saved 64-bit number under a name: a currency, a counter, a level.
class UserInfoLong : public UserInfoWithLongValue {
 public:
  UserInfoLong() = default;
  explicit UserInfoLong(std::string identifier, int64_t value = 0)
      : identifier(std::move(identifier)), value(value) {}

  const std::string& Identifier() const override { return identifier; }
  int64_t Value() const override { return value; }
  bool IsExist(int64_t count) const override { return value >= count; }

  void Add(int64_t amount, std::string_view eventName) override;
  void Set(int64_t newValue, std::string_view eventName);

  // Calls the new listener at once.
  void SubscribeChangeAction(const LongChanged::Listener& listener);
  void UnsubscribeChangeAction(const LongChanged::Listener& listener) {
    onValueChanged -= listener;
  }

  UserInfoLong& SetNew() {
    isNewItem = true;
    return *this;
  }
  void SetNewItem(bool isNew) { isNewItem = isNew; }
  void SetNewItemReal(bool isNew) { isNewItemReal = isNew; }

  std::string identifier;
  int64_t value = 0;
  LongChanged onValueChanged;
  // The "new" marks on screens. The save keeps a list of new items of its own.
  bool isNewItemReal = false;
  bool isNewItem = false;
  SAVED(value, identifier)
};
