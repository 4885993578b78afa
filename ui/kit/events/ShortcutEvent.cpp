#include "ui/kit/events/ShortcutEvent.h"

#include "engine/core/Log.h"
#include "game/fronts/NavigationConnector.h"
#include "ui/kit/toast/ComingSoon.h"

ShortcutEvent::ShortcutEvent(ShortcutType type, Callback<void()> onComplete)
    : ShortcutEvent(type, {}, std::move(onComplete)) {}

ShortcutEvent::ShortcutEvent(ShortcutType type, std::string identifier, Callback<void()> onComplete)
    : type(type), identifier(std::move(identifier)), onComplete(std::move(onComplete)) {
  NavigationConnector::Hide();
  if (Answers<ShortcutEvent>::Ask(*this)) return;
  if (type <= ShortcutType::None || type >= ShortcutType::End)
    Log::Error("there is no jump " + std::to_string(static_cast<int>(type)));
  else
    ComingSoon("the jump to " + EnumName(type));
  // Whoever waits goes on.
  this->onComplete();
}
