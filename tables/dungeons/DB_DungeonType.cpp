/*
 * Checks the kinds of dungeons against what they refer to: the enum, the currencies, the items,
 * the tables of levels and the rows of DB_DataContentOpen. The checks of a row do not end each
 * other, so one row can get several faults.
 */
#include "tables/dungeons/DB_DungeonType.h"

#include "tables/common/DB_DataContentOpen.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/layer/Tables.h"

void DB_DungeonType::CheckRows(TableCheck& check) {
  // What can open or has levels is there.
  for (const auto& [kind, type] : EnumMembers<DungeonType>())
    if (const std::string name = "Dungeon" + std::string(kind);
        DB_DataContentOpen::GetEntity(name) || Tables::Find(name))
      check.Needs({name});
  check.AboveZero({"limitTime"});
  check.Assets("mapBackground", "BackgroundSO");
  check.Assets("staging", "StageSO");
  ForEachEntity([&](const DB_DungeonType& row) {
    if (row.name() != "Dungeon" + EnumName(row.type()))
      check.Fault(row, "type", "its name would be Dungeon" + EnumName(row.type()));
    // NONE means no ticket and is not looked up; any other name must be a currency.
    if (row.ticket() != "NONE" && !DB_InventoryCurrency::GetEntity(row.ticket()))
      check.Fault(row, "ticket", "there is no currency " + row.ticket());
    if (!row.drop().empty() && row.drop() != "Box" && !View<DB_InventoryView>::Find(row.drop()))
      check.Fault(row, "drop", "there is no item " + row.drop());
    // The row's own name finds the table of its levels: DungeonRuby needs a table DungeonRuby with
    // at least one row. Only WorldBoss may do without.
    const Table* levels = Tables::Find(row.name());
    if (row.type() != DungeonType::WorldBoss && (!levels || levels->Rows().empty()))
      check.Fault(row, "name", row.name() + ".csv has no levels of it");
    // The requirement stands in both tables, one to decide and one to be shown. If they differed,
    // a locked card would name a condition that does not open the dungeon.
    const auto gate = DB_DataContentOpen::GetEntity(row.name());
    if (!gate)
      check.Fault(row, "name", "DataContentOpen has no such row: it would never open");
    else if (gate->requirement() != row.requirement() ||
             gate->requirementValue() != row.requirementValue())
      check.Fault(row, "requirementValue",
                  "DataContentOpen opens it at " + gate->requirement() + " " +
                      std::to_string(gate->requirementValue()));
  });
}
