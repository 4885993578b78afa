#pragma once

#include <string>

#include "engine/core/Answers.h"
#include "engine/core/Callback.h"
#include "tables/items/ShortcutType.h"

// A jump to some place of the game. Making one jumps; the file beside the screen that it opens says
// how:
//
//   ANSWERS(ShortcutEvent, ShortcutType::Research, Research)
class ShortcutEvent {
 public:
  ShortcutEvent(ShortcutType type, Callback<void()> onComplete);
  ShortcutEvent(ShortcutType type, std::string identifier, Callback<void()> onComplete);

  const ShortcutType type;
  // Of an item, an event or a package; empty for most jumps.
  const std::string identifier;
  // Whoever jumps may wait for this. An answer that takes the player somewhere for a while calls it
  // when he is back.
  const Callback<void()> onComplete;
};
