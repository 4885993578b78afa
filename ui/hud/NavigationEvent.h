#pragma once

#include "engine/core/Callback.h"
#include "ui/kit/events/NavigationEventData.h"

// What the game does when the player taps something in the HUD. Making one does it:
//
//   NavigationEvent(nullptr, NavigationEventType::BattleMenu, {this, &...});
//
// The callback runs after a change that other panels show.
class NavigationEvent {
 public:
  using Data = NavigationEventDataPtr;

  NavigationEvent(const Data& data, NavigationEventType type, const Callback<void()>& onChange);

  // Stops the battle and asks the player whether to go on, begin anew or give up.
  void BattleMenu(const Data& data, NavigationEventType type, const Callback<void()>& onChange);
  // Stops the battle for a look at which element beats which.
  void AttributeInfo(const Data& data, NavigationEventType type, const Callback<void()>& onChange);
};
