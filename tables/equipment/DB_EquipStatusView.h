#pragma once

#include "tables/common/InventoryType.h"
#include "tables/layer/View.h"

// Levelled items that are worn: equipment and costumes.
class DB_EquipStatusView : public TableView {
  VIEW_FIELD(InventoryType, inventoryType)
  VIEW_FIELD(StatName, statusEquip)
  VIEW_FIELD(float, statusValueEquipMin)
  VIEW_FIELD(float, statusValueEquipIncrease)
  // Where its random options come from; without one it has none. Once all four are of at least
  // optionBonusRank, the bonus holds.
  VIEW_FIELD(std::string, optionGroup)
  VIEW_FIELD(int, optionBonusRank)
  VIEW_FIELD(StatName, optionBonusStatus)
  VIEW_FIELD(float, optionBonusValue)
};
