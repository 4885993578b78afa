#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/time/DateTimeUtil.h"

// A saved 32-bit number that goes with a date: how often something was bought, and when last.
class UserInfoValueWithDate : public IUserInfoData {
 public:
  // The new value, the one before, and the reason.
  using Changed = Event<int, int, std::string_view>;

  UserInfoValueWithDate() = default;
  explicit UserInfoValueWithDate(std::string identifier) : identifier(std::move(identifier)) {}
  UserInfoValueWithDate(std::string identifier, Date date)
      : identifier(std::move(identifier)), dateTicks(date.UtcTicks()) {}
  UserInfoValueWithDate(std::string identifier, int64_t utcTicks, int value)
      : identifier(std::move(identifier)), dateTicks(utcTicks), value(value) {}

  const std::string& Identifier() const override { return identifier; }
  Date date() const { return DateTimeUtil::ToDateTime(dateTicks); }
  void SetDate(Date date) { dateTicks = date.UtcTicks(); }

  // Listeners still see the value and the date before in the record.
  void Set(int newValue, std::string_view eventName);
  void Set(Date date, int newValue, std::string_view eventName);
  // From a date as text, which may be empty: then nothing changes. Tells no listener.
  void Set(std::string_view date, int newValue, std::string_view eventName);

  // Calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }

  void SetByJson(std::string_view json);
  std::string ToJson() const;

  std::string identifier;
  int64_t dateTicks = 0;  // UTC
  int value = 0;
  Changed onValueChanged;
  SAVED(value, (dateTicks, "date"), identifier)
};
