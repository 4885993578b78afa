#include "ui/screens/dungeons/DungeonText.h"

#include "battle/stages/DungeonModel.h"
#include "battle/stages/WorldBossInfo.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/dungeons/DB_DungeonType.h"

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

std::string DungeonText::TimeOfWorldBoss() {
  return StringUtil::GetRemainTimeWorldBossString(DateTimeUtil::GetNextWeekStart());
}
