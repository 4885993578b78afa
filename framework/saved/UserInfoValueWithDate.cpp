/*
 * Keeps a number together with the UTC ticks of a date. Where a setter raises the event, it does
 * so before writing, so a value that a listener sets meanwhile is overwritten by newValue.
 */
#include "framework/saved/UserInfoValueWithDate.h"

#include "framework/saved/RecordJson.h"
#include "framework/saved/Subscribe.h"

void UserInfoValueWithDate::Set(int newValue, std::string_view eventName) {
  onValueChanged(newValue, value, eventName);
  value = newValue;
}

void UserInfoValueWithDate::Set(Date date, int newValue, std::string_view eventName) {
  onValueChanged(newValue, value, eventName);
  SetDate(date);
  value = newValue;
}

void UserInfoValueWithDate::Set(std::string_view date, int newValue, std::string_view) {
  if (date.empty()) return;
  value = newValue;
  SetDate(DateTimeUtil::Parse(date, true));
}

void UserInfoValueWithDate::SubscribeChangeAction(const Changed::Listener& listener) {
  // A new listener is given 0 as the value before, whatever it really was.
  Subscribe(onValueChanged, listener, value, 0, "");
}

void UserInfoValueWithDate::SetByJson(std::string_view json) {
  ReadRecord(json, *this, "dt parsing error : ");
}

std::string UserInfoValueWithDate::ToJson() const { return WriteRecord(*this); }
