/*
 * Declares missions that belong to an event by eventGroup and can be read as steps through
 * DB_EventView.
 */
#pragma once

#include "tables/events/DB_EventView.h"

// Missions without a shop. There are none.
class DB_EventMission : public Row<DB_EventMission>, public DB_EventView {
  // The requirement is a plain string here, not a NameOf<DB_DataRequirement> as in DB_EventRush.
  TABLE(EventMission)
  FIELD(std::string, eventGroup)
  FIELD(int, step)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(std::string, requirement)
  FIELD(int, requirementValue)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(SpriteName, spriteImage)
};
