#include "ui/kit/events/BottomMenuEvent.h"

#include "ui/kit/toast/ComingSoon.h"

BottomMenuEvent::BottomMenuEvent(BottomEventDataPtr data, BottomEventType type,
                                 Callback<void()> onChange)
    : data(std::move(data)), type(type), onChange(std::move(onChange)) {
  if (!Answers<BottomMenuEvent>::Ask(*this)) ComingSoon("the menu's " + EnumName(type));
}

const std::string& BottomMenuEvent::Value() const {
  static const std::string none;
  return data ? data->value : none;
}
