/*
 * Changes a saved 32-bit number first and tells its listeners afterwards, so they find the new
 * value in the record; reading from JSON replaces the number and raises no event.
 */
#include "framework/saved/UserInfoInt.h"

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/system/Numbers.h"
#include "framework/saved/Subscribe.h"

void UserInfoInt::Add(int amount, std::string_view eventName) {
  value = WrapAdd(value, amount);
  onValueChanged(value, amount, eventName);
}

void UserInfoInt::Set(int newValue, std::string_view eventName) {
  value = newValue;
  onValueChanged(value, 0, eventName);
}

void UserInfoInt::SubscribeChangeAction(const Changed::Listener& listener) {
  Subscribe(onValueChanged, listener, value, 0, "");
}

void UserInfoInt::SetByJson(std::string_view json) {
  if (!FromText(json, value)) Log::Error("parsing error : " + std::string(json));
}
