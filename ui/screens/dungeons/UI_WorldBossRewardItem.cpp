#include "ui/screens/dungeons/UI_WorldBossRewardItem.h"

#include "battle/dungeons/DungeonModel.h"
#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(UI_WorldBossRewardItem)

namespace {

// "1", "4 - 10", and "5001+" for all who come after.
std::string PlacesOf(const DB_DungeonWorldBossRanking& row) {
  if (row.minValue() == row.maxValue()) return std::to_string(row.minValue());
  const bool isLast = !DungeonModel::GetRankingData(row.maxValue() + 1);
  return isLast ? Format("{0}+", row.minValue())
                : Format("{0} - {1}", row.minValue(), row.maxValue());
}

}  // namespace

void UI_WorldBossRewardItem::Set(const DB_DungeonWorldBossRanking& row) {
  rank->SetText(PlacesOf(row));
  dailyReward->SetText(DungeonText::Items(row.dailyReward()));
  weeklyReward->SetText(DungeonText::Items(row.weeklyReward()));
}

void UI_WorldBossRewardItem::SetMyRanking() {
  card->SetSprite("card_selected");
  const auto row = DungeonModel::GetMyRankingData();
  if (row) Set(*row);
  rank->SetText(row ? DungeonText::Place() : DungeonText::BestDamage());
  if (row) return;
  dailyReward->SetText("");
  weeklyReward->SetText("");
}
