#pragma once

#include "tables/events/EventType.h"
#include "tables/layer/Table.h"

// Everything that runs for a time. When, the server says.
class DB_Event : public Row<DB_Event> {
  TABLE(Event)
  FIELD(EventType, eventType)
  // Its rows in the other tables of events have the same.
  FIELD(std::string, eventGroup)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(std::string, spriteImage)
  // In which order events of a kind are shown.
  FIELD(int, showAttendace)

  static void CheckRows(TableCheck& check);
};
