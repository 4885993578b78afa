#include "tables/gacha/DB_GachaStore.h"

#include "tables/gacha/DB_GachaData.h"
#include "tables/layer/Tables.h"

void DB_GachaStore::CheckRows(TableCheck& check) {
  DB_GachaData::ForEachEntity([&](const DB_GachaData& gacha) {
    for (const int count : {10, 35}) {
      const std::string name = gacha.name() + std::to_string(count);
      check.Needs({name});
      const auto row = GetEntity(name);
      if (!row) continue;
      if (row->gachaCurrency1() != "Ruby" || row->gachaCost1() < 1)
        check.Fault(*row, "gachaCurrency1", "a draw costs rubies");
      // GachaSkill takes the SkillGachaTicket.
      const std::string ticket = gacha.name().substr(5) + "GachaTicket";
      if (row->gachaCurrency2() != ticket) check.Fault(*row, "gachaCurrency2", "is " + ticket);
      if (row->gachaCost2() != count)
        check.Fault(*row, "gachaCost2", "one ticket pays for one item");
    }
  });
}
