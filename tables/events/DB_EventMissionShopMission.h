#pragma once

#include "framework/counters/QuestSeries.h"
#include "tables/layer/Table.h"

class DB_DataRequirement;
class DB_InventoryView;

// What earns coins for an event's shop.
class DB_EventMissionShopMission : public Row<DB_EventMissionShopMission> {
  TABLE(EventMissionShopMission)
  FIELD(std::string, eventGroup)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int64_t, requirementValue)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  // Daily ones begin anew each day, all others with the event.
  FIELD(Orvik::QuestType, questType)
};
