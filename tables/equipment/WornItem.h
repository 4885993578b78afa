#pragma once

#include "tables/equipment/DB_EquipStatusView.h"
#include "tables/equipment/LevelledItem.h"

// What equipment and costumes have in common.
template <class T>
class WornItem : public LevelledItem<T>, public DB_EquipStatusView {
  FIELD(StatName, statusEquip)
  FIELD(float, statusValueEquipMin)
  FIELD(float, statusValueEquipIncrease)
  FIELD(std::string, optionGroup)
  FIELD(int, optionBonusRank)
  FIELD(StatName, optionBonusStatus)
  FIELD(float, optionBonusValue)

 public:
  // Two views have one of these each.
  TableField<InventoryType>::Read inventoryType() const override {
    return LevelledItem<T>::inventoryType();
  }
};
