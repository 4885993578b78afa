#pragma once

#include "tables/layer/DB_RandomView.h"
#include "tables/treasures/DB_Treasure.h"

// Treasures that can be drawn: always from group 1.
class DB_GachaTreasure : public Row<DB_GachaTreasure>, public DB_RandomView {
  TABLE(GachaTreasure)
  FIELD(std::string, randomGroup)
  FIELD(NameOf<DB_Treasure>, resultKey)
  FIELD(int64_t, weight)

  static void CheckRows(TableCheck& check);
};
