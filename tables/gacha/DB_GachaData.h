#pragma once

#include "tables/gacha/GachaType.h"
#include "tables/layer/Table.h"

// The gachas that the store sells.
class DB_GachaData : public Row<DB_GachaData> {
  TABLE(GachaData)
  FIELD(GachaType, type)

  static void CheckRows(TableCheck& check);
};
