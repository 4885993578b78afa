#include "ui/screens/dungeons/DungeonText.h"

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/SweepModel.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"

using Tandrel::StringUtil;

std::string DungeonText::Picture(DungeonType type) { return "dungeons#" + EnumName(type); }

SpritePtr DungeonText::TicketPicture(DungeonType type) {
  return SpriteResourceModel::GetSprite(InventoryModel::GetIcon(DungeonModel::Get(type)->ticket()));
}

std::string DungeonText::Tickets(DungeonType type) {
  return Format("{0}/{1}", DungeonModel::GetTicketCount(type), DungeonModel::GetFreeCount(type));
}

std::string DungeonText::NextFloor() {
  if (DungeonModel::IsLastStageLevelInfiniteTower())
    return StringUtil::GetString("dungeon_desc_infinity_end");
  return StringUtil::GetString("dungeon_tower_select_step",
                               DungeonModel::GetHighestStage(DungeonType::InfiniteTower) + 1);
}

std::string DungeonText::BestDamage() {
  return StringUtil::GetString("dungeon_worldboss_best_damage") + " " +
         Tandrel::NumberDisplay::Divided(DungeonModel::GetMyWorldBossInfo().damageScore);
}

std::string DungeonText::Place() {
  const int place = DungeonModel::GetMyWorldBossInfo().ranking;
  return place > 0 ? StringUtil::GetString("dungeon_worldboss_ranking_rank", place) : "";
}

std::string DungeonText::Earnings() {
  const auto row = DungeonModel::GetMyRankingData();
  if (!row) return "";
  return StringUtil::GetString("dungeon_worldboss_earnings", Items(row->dailyReward()),
                               Items(row->weeklyReward()));
}

void DungeonText::ShowStanding(Text& line) {
  line.SetText(Place() + "   " + Earnings());
  line.Owner().SetActive(!Place().empty());
}

std::string DungeonText::Items(const OrderedMap<int64_t>& items) {
  std::string text;
  for (const auto& [item, amount] : items) {
    const auto [given, count] = ItemGrant::Unpack(item, amount);
    const SpritePtr icon = SpriteResourceModel::GetSprite(InventoryModel::GetIcon(given));
    text += Format("<sprite name=\"{0}\">{1} ", icon ? icon->Name() : "",
                   Tandrel::NumberDisplay::Divided(count));
  }
  if (!text.empty()) text.pop_back();
  return text;
}

Date DungeonText::NextTickets() { return DateTimeUtil::ktcNow().Midnight() + Duration::OfDays(1); }

const char* DungeonText::WhyNoSweepAll() {
  bool hasWon = false;
  for (const DungeonType type : SweepModel::GetSweepAllTypes()) {
    if (!DungeonModel::IsOpen(type)) continue;
    const bool isWon = DungeonModel::GetHighestStage(type) > 0;
    if (DungeonModel::GetTicketCount(type) > 0)
      return isWon ? "toast_sweep_last_ticket" : "dungeon_sweep_nothing";
    hasWon = hasWon || isWon;
  }
  return hasWon ? "toast_lack_dungeonticket" : "dungeon_sweep_nothing";
}

std::string DungeonText::TimeOfWorldBoss() {
  return StringUtil::GetRemainTimeWorldBossString(DateTimeUtil::GetNextWeekStart());
}
