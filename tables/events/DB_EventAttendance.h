#pragma once

#include "tables/events/DB_EventView.h"
#include "tables/events/EventType.h"

// A day of a board that pays for coming.
class DB_EventAttendance : public Row<DB_EventAttendance>, public DB_EventView {
  TABLE(EventAttendance)
  FIELD(std::string, eventGroup)
  // Its page, and its place there, from 1 to 7.
  FIELD(int, step)
  FIELD(int, day)
  FIELD(int, order)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(SpriteName, spriteImage)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(TextKey, explainLocalizationKey)
  // That of the group's first row holds for all.
  FIELD(AttendanceType, type)

  static void CheckRows(TableCheck& check);
};
