/*
 * Changes a number of any size and tells two groups of listeners, one in full and one in 64 bits.
 * Add() and Set() both go through Change(), which stores the new value before it calls anyone.
 */
#include "framework/saved/UserInfoBigInteger.h"

#include "engine/core/Log.h"
#include "framework/saved/Subscribe.h"

void UserInfoBigInteger::SetDigits(std::string_view digits) {
  // An empty text keeps the value as it is and, unlike an unreadable one, logs nothing.
  if (digits.empty()) return;
  if (auto parsed = BigInteger::Parse(digits))
    value = std::move(*parsed);
  else
    Log::Error("the save holds \"" + std::string(digits) + "\" for " + identifier);
}

void UserInfoBigInteger::Add(int64_t amount, std::string_view eventName) {
  Change(value + amount, amount, eventName);
}

void UserInfoBigInteger::Add(const BigInteger& amount, std::string_view eventName) {
  Change(value + amount, amount, eventName);
}

void UserInfoBigInteger::Set(const BigInteger& newValue, std::string_view eventName) {
  Change(newValue, 0, eventName);
}

void UserInfoBigInteger::Change(BigInteger newValue, BigInteger added, std::string_view eventName) {
  value = newValue;
  onValueChanged(newValue, added, eventName);
  // Above INT64_MAX the 64-bit total is held at its limit and no longer moves by the amount, so
  // these listeners are told that 0 was added.
  const bool isBeyond = newValue > INT64_MAX;
  onValueChangedLong(newValue.ToInt64(), isBeyond ? 0 : added.ToInt64(), eventName);
}

void UserInfoBigInteger::SubscribeChangeAction(const Changed::Listener& listener) {
  // The event passes its numbers by reference. The copy keeps the listener's argument steady even
  // if the listener changes this record during the call.
  const BigInteger now = value;
  Subscribe(onValueChanged, listener, now, 0, "");
}

void UserInfoBigInteger::SubscribeChangeActionLong(const LongChanged::Listener& listener) {
  Subscribe(onValueChangedLong, listener, Value(), 0, "");
}
