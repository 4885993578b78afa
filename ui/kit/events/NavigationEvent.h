#pragma once

#include "engine/core/Answers.h"
#include "engine/core/Callback.h"
#include "ui/kit/events/NavigationEventData.h"

// What the player tapped in the HUD. Making one has it done, by the file beside the screen that
// opens:
//
//   NavigationEvent(nullptr, NavigationEventType::BattleMenu, {this, &...});
//
//   ANSWERS(NavigationEvent, NavigationEventType::BattleMenu, BattleMenu)
class NavigationEvent {
 public:
  NavigationEvent(NavigationEventDataPtr data, NavigationEventType type, Callback<void()> onChange);

  const NavigationEventDataPtr data;
  const NavigationEventType type;
  // Runs after a change that other panels show.
  const Callback<void()> onChange;
};
