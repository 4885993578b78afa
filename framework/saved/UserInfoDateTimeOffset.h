#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/time/DateTimeUtil.h"

// A saved date under a name.
class UserInfoDateTimeOffset : public IUserInfoData {
 public:
  // The new date, the one before, and the reason.
  using Changed = Event<Date, Date, std::string_view>;

  UserInfoDateTimeOffset() = default;
  explicit UserInfoDateTimeOffset(std::string identifier, Date date = {})
      : identifier(std::move(identifier)), dateTicks(date.UtcTicks()) {}

  const std::string& Identifier() const override { return identifier; }
  Date Value() const { return DateTimeUtil::ToDateTime(dateTicks); }
  void SetValue(Date date) { dateTicks = date.UtcTicks(); }

  // Listeners still see the date before in the record.
  void Set(Date date, std::string_view eventName);
  // Tells no listener: for loading.
  void Set(int64_t utcTicks, std::string_view) { dateTicks = utcTicks; }

  // Calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }

  std::string identifier;
  int64_t dateTicks = 0;  // UTC
  Changed onValueChanged;
  SAVED((dateTicks, "value"), identifier)
};
