#pragma once

#include "engine/system/BigInteger.h"
#include "framework/saved/UserInfoWithLongValue.h"

// A saved number of any size: gold. Who reads it as 64 bits gets the nearest number that fits.
class UserInfoBigInteger : public UserInfoWithLongValue {
 public:
  using Changed = Event<const BigInteger&, const BigInteger&, std::string_view>;

  UserInfoBigInteger() = default;
  explicit UserInfoBigInteger(BigInteger value) : value(std::move(value)) {}
  UserInfoBigInteger(std::string identifier, BigInteger value)
      : identifier(std::move(identifier)), value(std::move(value)) {}
  // From decimal digits. What is no number is told in the log and counts as 0; whoever must not
  // lose it asks BigInteger::Parse first.
  template <std::convertible_to<std::string_view> Text>
  UserInfoBigInteger(std::string identifier, const Text& digits)
      : identifier(std::move(identifier)) {
    SetDigits(digits);
  }

  const std::string& Identifier() const override { return identifier; }
  int64_t Value() const override { return value.ToInt64(); }
  bool IsExist(int64_t count) const override { return value >= count; }
  bool IsExist(const BigInteger& count) const { return value >= count; }

  void Add(int64_t amount, std::string_view eventName) override;
  void Add(const BigInteger& amount, std::string_view eventName);
  void Set(const BigInteger& newValue, std::string_view eventName);

  // Each calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void SubscribeChangeActionLong(const LongChanged::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }
  void UnsubscribeChangeActionLong(const LongChanged::Listener& listener) {
    onValueChangedLong -= listener;
  }

  std::string identifier;
  BigInteger value;
  Changed onValueChanged;
  LongChanged onValueChangedLong;
  SAVED(value, identifier)

 private:
  void SetDigits(std::string_view digits);
  // By value: a listener may change the record again while others still wait for these.
  void Change(BigInteger newValue, BigInteger added, std::string_view eventName);
};
