#pragma once

#include "tables/events/DB_EventView.h"

// A gift for so many minutes of play in a day, after those of the step before.
class DB_EventConnnect : public Row<DB_EventConnnect>, public DB_EventView {
  TABLE(EventConnnect)
  FIELD(std::string, eventGroup)
  FIELD(int, step)  // from 1
  FIELD(int, timeMinute)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(SpriteName, spriteImage)
};
