/*
 * Checks that the four gachas exist and that each row has the name of its type.
 */
#include "tables/gacha/DB_GachaData.h"

#include "tables/layer/Tables.h"

void DB_GachaData::CheckRows(TableCheck& check) {
  check.Needs({"GachaEquipment", "GachaAccessory", "GachaSpiritStone", "GachaSkill"});
  ForEachEntity([&](const DB_GachaData& row) {
    if (EnumName(row.type()) != row.name())
      check.Fault(row, "type", "is not what the row is called");
  });
}
