#pragma once

#include "tables/common/DB_DataRequirement.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/layer/Table.h"

// The kinds of dungeons, in the order in which all are swept, and what the levels of each have in
// common. Its name is "Dungeon" and the kind, and so is that of the table of its levels.
class DB_DungeonType : public Row<DB_DungeonType> {
  TABLE(DungeonType)
  // The currency that a battle costs, or "NONE".
  FIELD(std::string, ticket)
  FIELD(DungeonType, type)
  // Seconds.
  FIELD(int64_t, limitTime)
  // Each day fills the tickets up to so many, and so many more come by watching ads.
  FIELD(int64_t, dailyTicketCount)
  FIELD(int64_t, dailyAdCount)
  FIELD(int, enemyMax)
  // What a locked card says; DB_DataContentOpen decides.
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int, requirementValue)
  FIELD(TextKey, titleLocalizationKey)
  // Where it is fought, a BackgroundSO, and how, a StageSO.
  FIELD(std::string, mapBackground)
  FIELD(std::string, staging)
  // What its foes drop, if anything; a "Box" is a chest.
  FIELD(std::string, drop)

  static void CheckRows(TableCheck& check);
};
