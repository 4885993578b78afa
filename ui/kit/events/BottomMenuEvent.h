#pragma once

#include "engine/core/Answers.h"
#include "engine/core/Callback.h"
#include "ui/kit/events/BottomEventData.h"

// What the player did on a page of the bottom menu. Making one has it done, by the file beside the
// page or popup that it concerns:
//
//   ANSWERS(BottomMenuEvent, BottomEventType::GrowthUp, GrowthUp)
class BottomMenuEvent {
 public:
  BottomMenuEvent(BottomEventDataPtr data, BottomEventType type, Callback<void()> onChange);

  // The payload as what it is; null when it is another.
  template <class T>
  const T* As() const {
    return dynamic_cast<const T*>(data.get());
  }
  // What the event is about; empty without a payload.
  const std::string& Value() const;

  const BottomEventDataPtr data;
  const BottomEventType type;
  // Runs after a change: the menu's marks and the open page are drawn anew.
  const Callback<void()> onChange;
};
