/*
 * Adds to the stock, then tells listeners the new total and the change.
 */
#include "game/save/records/UserInfoProduction.h"

#include "engine/system/Numbers.h"

void UserInfoProduction::Add(int64_t amount, std::string_view eventName) {
  value = WrapAdd(value, amount);
  onValueChanged(value, amount, eventName);
}
