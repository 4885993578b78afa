#pragma once

#include "battle/stages/StageBaseInfo.h"

class DB_DungeonType;

// One level of a dungeon.
class DungeonStageInfo : public StageBaseInfo {
 public:
  DungeonStageInfo(int64_t level, DungeonType type);

  RowPtr<DB_DungeonView> dungeonView() const { return view; }
  RowPtr<DB_DungeonType> typeData() const;
};
