/*
 * Checks that the four reroll costs exist, that no constant is below 1, and that the merge count
 * is the same as in the tables of skills and spirit stones.
 */
#include "tables/equipment/DB_EquipmentCommon.h"

#include "tables/layer/Tables.h"
#include "tables/skills/DB_SkillCommon.h"
#include "tables/skills/DB_SpiritStoneCommon.h"

void DB_EquipmentCommon::CheckRows(TableCheck& check) {
  check.Needs({"OptionRerollCost0", "OptionRerollCost1", "OptionRerollCost2", "OptionRerollCost3"});
  ForEachEntity([&](const DB_EquipmentCommon& row) {
    if (row.value() < 1) check.Fault(row, "value", "must be at least 1");
  });
  // What the skills' and stones' pages show is what a merge of equipment takes.
  const auto merge = GetEntity("MergeCount");
  const auto skill = DB_SkillCommon::GetEntity("MergeCount");
  const auto stone = DB_SpiritStoneCommon::GetEntity("MergeCount");
  // Each lookup can come back empty, so the counts are compared only when all three rows are
  // there.
  if (merge && skill && stone &&
      (merge->value() != skill->value() || merge->value() != stone->value()))
    check.Fault(*merge, "value", "SkillCommon and SpiritStoneCommon must say the same");
}
