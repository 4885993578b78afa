#include "ui/screens/dungeons/UI_WorldBossRewardItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/OrderedMap.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "game/text/NumberDisplay.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(UI_WorldBossRewardItem)

namespace {

std::string InWords(const OrderedMap<int64_t>& rewards) {
  std::string text;
  for (const auto& [item, amount] : rewards)
    text += Format("<sprite name=\"{0}\">{1} ", item, Tandrel::NumberDisplay::Divided(amount));
  if (!text.empty()) text.pop_back();
  return text;
}

}  // namespace

void UI_WorldBossRewardItem::Set(const DB_DungeonWorldBossRanking& row) {
  rank->SetText(Format(row.minValue() == row.maxValue() ? "{0}" : "~{0}", row.maxValue()));
  dailyReward->SetText(InWords(row.dailyReward()));
  weeklyReward->SetText(InWords(row.weeklyReward()));
}

void UI_WorldBossRewardItem::SetMyRanking() {
  rank->SetText(DungeonText::BestDamage());
  dailyReward->SetText("");
  weeklyReward->SetText("");
}
