/*
 * Checks that each help group the screens ask for by name has at least one row; the order within a
 * group and its texts are not looked at.
 */
#include "tables/story/DB_DataHelp.h"

#include "tables/layer/Tables.h"

void DB_DataHelp::CheckRows(TableCheck& check) {
  // What the screens' question marks ask for.
  for (const char* group :
       {"Help_Skill", "Help_Spiritstone", "Help_Treasure", "Help_WorldBoss", "Help_Colleage",
        "Help_Research", "Help_Charactertier", "Help_Equipment", "Help_WorldTree"})
    if (!FindEntity([=](const auto& row) { return row.helpGroup() == group; }))
      check.faults.push_back("DataHelp.csv: there is no entry of " + std::string(group));
}
