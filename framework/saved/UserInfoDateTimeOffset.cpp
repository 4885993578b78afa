/*
 * Tells listeners of a new date and only then stores it. A fresh subscriber gets the current date,
 * with a default Date() as the one before.
 */
#include "framework/saved/UserInfoDateTimeOffset.h"

#include "framework/saved/Subscribe.h"

void UserInfoDateTimeOffset::Set(Date date, std::string_view eventName) {
  onValueChanged(date, Value(), eventName);
  SetValue(date);
}

void UserInfoDateTimeOffset::SubscribeChangeAction(const Changed::Listener& listener) {
  Subscribe(onValueChanged, listener, Value(), Date(), "");
}
