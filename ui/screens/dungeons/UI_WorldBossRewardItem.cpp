#include "ui/screens/dungeons/UI_WorldBossRewardItem.h"

#include "battle/stages/DungeonModel.h"
#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(UI_WorldBossRewardItem)

void UI_WorldBossRewardItem::Set(const DB_DungeonWorldBossRanking& row) {
  rank->SetText(Format(row.minValue() == row.maxValue() ? "{0}" : "~{0}", row.maxValue()));
  dailyReward->SetText(DungeonText::Items(row.dailyReward()));
  weeklyReward->SetText(DungeonText::Items(row.weeklyReward()));
}

void UI_WorldBossRewardItem::SetMyRanking() {
  const auto row = DungeonModel::GetMyRankingData();
  if (row) Set(*row);
  rank->SetText(row ? DungeonText::Place() : DungeonText::BestDamage());
  if (row) return;
  dailyReward->SetText("");
  weeklyReward->SetText("");
}
