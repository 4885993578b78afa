/*
 * Checks that every grade has a row for each of the four option slots, and that its fields agree
 * with its name.
 */
#include "tables/equipment/DB_EquipmentOption.h"

#include "tables/common/DB_DataGradeInfo.h"

void DB_EquipmentOption::CheckRows(TableCheck& check) {
  // The grades are counted by the rows of DB_DataGradeInfo, so a grade added there needs four more
  // rows here.
  for (int grade = 1; grade <= DB_DataGradeInfo::CountEntities(); ++grade)
    for (int slot = 1; slot <= 4; ++slot) {
      const std::string name =
          "EquipOptionLimit" + std::to_string(grade) + "0" + std::to_string(slot);
      check.Needs({name});
      const auto row = GetEntity(name);
      if (row && (row->grade() != grade || row->optionOpen() != slot))
        check.Fault(*row, "grade", "grade and slot are not those of the name");
    }
}
