#pragma once

#include "tables/common/InventoryType.h"
#include "tables/layer/View.h"

// Items with levels and ranks: equipment, costumes, skills and spirit stones. At level L the stat
// statusOwn has statusValueOwnMin + statusValueOwnIncrease x (L - 1) of a player who owns it.
class DB_EquipmentView : public TableView {
  VIEW_FIELD(int, grade)
  VIEW_FIELD(int, rank)
  VIEW_FIELD(InventoryType, inventoryType)
  // Copies that a step from level L costs: the first, and what each further one adds, up to the
  // most.
  VIEW_FIELD(int64_t, levelupCostMin)
  VIEW_FIELD(int64_t, levelupCostIncrease)
  VIEW_FIELD(int64_t, levelupCostMax)
  VIEW_FIELD(int64_t, levelMax)
  VIEW_FIELD(StatName, statusOwn)
  VIEW_FIELD(float, statusValueOwnMin)
  VIEW_FIELD(float, statusValueOwnIncrease)
  // On top once it stands at levelMax.
  VIEW_FIELD(float, statusBonusMaxLevel)
  VIEW_FIELD(SpriteName, spriteIcon)
  VIEW_FIELD(TextKey, titleLocalizationKey)
};
