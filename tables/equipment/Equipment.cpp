/*
 * Holds the checks that all kinds of equipment share; each table reaches them through
 * Equipment<T>::CheckRows.
 */
#include "tables/equipment/Equipment.h"

#include "tables/items/ItemCheck.h"

void CheckEquipment(TableCheck& check) {
  // EquipmentRing gives Ring, which is both an InventoryType and the start of the row names. The
  // parse has to succeed, so a new table must be called Equipment and a member of that enum.
  const std::string kind = check.GetTable().Name().substr(std::string_view("Equipment").size());
  CheckItems(check, {*EnumParse<InventoryType>(kind)});
  CheckLevels(check);
  CheckWorn(check);
  check.Numbered(kind);
  const std::string* first = nullptr;
  for (const TableRow* row : check.GetTable().Rows()) {
    const auto& item = dynamic_cast<const DB_EquipmentView&>(*row);
    if (item.name() != kind + std::to_string(item.rank()))
      check.Fault(*row, "rank", "is not the rank in its name");
    // Their sum is shown as that of the first.
    if (!first) first = &item.statusOwn();
    if (item.statusOwn() != *first) check.Fault(*row, "statusOwn", "is not that of the first row");
  }
}
