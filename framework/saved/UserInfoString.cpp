/*
 * Keeps a text and hands listeners a string apart from the stored one.
 */
#include "framework/saved/UserInfoString.h"

#include "framework/saved/RecordJson.h"
#include "framework/saved/Subscribe.h"

void UserInfoString::Set(std::string text, std::string_view eventName) {
  value = text;
  onValueChanged(text, eventName);
}

void UserInfoString::SubscribeChangeAction(const Changed::Listener& listener) {
  // A copy, so a listener that sets the text does not alter the one it is reading.
  const std::string now = value;
  Subscribe(onValueChanged, listener, now, "");
}

void UserInfoString::SetByJson(std::string_view json) {
  ReadRecord(json, *this, "dt parsing error : ");
}
