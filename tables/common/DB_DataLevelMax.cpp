#include "tables/common/DB_DataLevelMax.h"

#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageChapter.h"

void DB_DataLevelMax::CheckRows(TableCheck& check) {
  check.Needs({"WeaponRank", "ArmorRank", "NecklaceRank", "RingRank", "Costume", "SkillRank",
               "SpiritStoneRank", "Colleague", "Tier", "WorldTreeLevel", "LastChapter",
               "ColleagueUpgrade"});
  const auto last = GetEntity("LastChapter");
  if (last && !DB_StageChapter::FindEntity(
                  [&](const auto& chapter) { return chapter.order() == last->value(); }))
    check.Fault(*last, "value", "there is no such chapter");
}
