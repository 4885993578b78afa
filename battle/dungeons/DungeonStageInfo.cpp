#include "battle/dungeons/DungeonStageInfo.h"

#include "game/root/GameConfig.h"
#include "game/text/StringUtil.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/dungeons/DB_DungeonView.h"

using Tandrel::StringUtil;

DungeonStageInfo::DungeonStageInfo(int64_t level, DungeonType type) : StageBaseInfo(type) {
  SetView(View<DB_DungeonView>::Find("Dungeon" + name + std::to_string(level)));
  enemySpawnMaxCount = typeData()->enemyMax();
  duration = static_cast<float>(typeData()->limitTime());
  enemySpawnInterval = GameConfig::Instance()->enemyGroupXIntervalOfUnit;
  localizedName = StringUtil::Local(typeData()->titleLocalizationKey()) + " " +
                  StringUtil::GetString("common_desc_level", level);
}

RowPtr<DB_DungeonType> DungeonStageInfo::typeData() const {
  return DB_DungeonType::GetEntity("Dungeon" + name);
}
