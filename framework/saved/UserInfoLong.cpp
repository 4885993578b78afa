/*
 * Does for a 64-bit number what a currency needs: the value is stored before the event is raised,
 * with the amount added or 0.
 */
#include "framework/saved/UserInfoLong.h"

#include "engine/system/Numbers.h"
#include "framework/saved/Subscribe.h"

void UserInfoLong::Add(int64_t amount, std::string_view eventName) {
  value = WrapAdd(value, amount);
  onValueChanged(value, amount, eventName);
}

void UserInfoLong::Set(int64_t newValue, std::string_view eventName) {
  value = newValue;
  onValueChanged(value, 0, eventName);
}

void UserInfoLong::SubscribeChangeAction(const LongChanged::Listener& listener) {
  Subscribe(onValueChanged, listener, value, 0, "");
}
