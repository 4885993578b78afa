/*
 * Checks that each of the four gachas has its five constants for ads, and that the amounts form a
 * range.
 */
#include "tables/gacha/DB_GachaCommon.h"

#include "tables/layer/Tables.h"

void DB_GachaCommon::CheckRows(TableCheck& check) {
  for (const std::string kind : {"Equipment", "Accessory", "SpiritStone", "Skill"}) {
    // For Skill the names begin with SkillGachaAd, as in SkillGachaAdCooltime.
    const std::string prefix = kind + "GachaAd";
    check.Needs({prefix + "Cooltime", prefix + "DailyCount", prefix + "AmountMin",
                 prefix + "AmountIncrease", prefix + "AmountMax"});
    const auto first = GetEntity(prefix + "AmountMin");
    const auto most = GetEntity(prefix + "AmountMax");
    // A range from 0 to 5 is a fault, and so is one from 6 to 5.
    if (first && most && (first->value() < 1 || first->value() > most->value()))
      check.Fault(*first, "value", "an ad gives at least one item, and no more than AmountMax");
  }
}
