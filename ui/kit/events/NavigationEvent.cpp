#include "ui/kit/events/NavigationEvent.h"

#include "ui/kit/toast/ComingSoon.h"

NavigationEvent::NavigationEvent(NavigationEventDataPtr data, NavigationEventType type,
                                 Callback<void()> onChange)
    : data(std::move(data)), type(type), onChange(std::move(onChange)) {
  if (!Answers<NavigationEvent>::Ask(*this)) ComingSoon("the HUD's " + EnumName(type));
}
