#include "tables/dungeons/DB_DungeonType.h"

#include "tables/common/DB_DataContentOpen.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/Tables.h"

void DB_DungeonType::CheckRows(TableCheck& check) {
  check.Needs({"DungeonTier", "DungeonRuby", "DungeonEquipment", "DungeonColleague",
               "DungeonSpiritStone", "DungeonWorldBoss", "DungeonInfiniteTower",
               "DungeonTreasure"});
  check.AboveZero({"limitTime"});
  ForEachEntity([&](const DB_DungeonType& row) {
    if (row.name() != "Dungeon" + EnumName(row.type()))
      check.Fault(row, "type", "its name would be Dungeon" + EnumName(row.type()));
    if (row.ticket() != "NONE" && !DB_InventoryCurrency::GetEntity(row.ticket()))
      check.Fault(row, "ticket", "there is no currency " + row.ticket());
    const auto gate = DB_DataContentOpen::GetEntity(row.name());
    if (gate && (gate->requirement() != row.requirement() ||
                 gate->requirementValue() != row.requirementValue()))
      check.Fault(row, "requirementValue",
                  "DataContentOpen opens it at " + gate->requirement() + " " +
                      std::to_string(gate->requirementValue()));
  });
}
