#pragma once

#include "tables/gacha/DB_GachaView.h"
#include "tables/gacha/GachaPool.h"

// Skills that can be drawn.
class DB_GachaSkill : public GachaPool<DB_GachaSkill, DB_GachaView, DB_RandomView> {
  TABLE(GachaSkill)

  static void CheckRows(TableCheck& check) { CheckGachaPool(check, {InventoryType::Skill}); }
};
