#pragma once

#include <string>

#include "engine/ui/ScrollRow.h"
#include "ui/framework/events/BottomEventData.h"
#include "ui/framework/events/PopupEventData.h"

// What a row of a list shows.
struct ScrollData : ScrollRecord {
  int index = 0;
  // A row of a table, or an item.
  std::string identifier;
};

// With the event that a tap on the row raises.
struct BottomEventScrollData : ScrollData {
  BottomEventType type{};
};
struct PopupEventScrollData : ScrollData {
  PopupEventType type{};
};
struct PopupScrollData : ScrollData {
  PopupEventType type{};
};
