/*
 * Holds the columns of levelled items in one place and offers them through three views, so that
 * code can work with an item without knowing its table. T is the row class itself, which Row<T> is
 * built on.
 */
#pragma once

#include "tables/equipment/DB_EquipmentView.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// What all levelled items have in common.
template <class T>
class LevelledItem : public Row<T>,
                     public DB_EquipmentView,
                     public DB_InventoryView,
                     public DB_LocalizationKeyView {
  // These fields answer the accessors that DB_EquipmentView declares, with the same names and
  // types.
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(InventoryType, inventoryType)
  FIELD(int, grade)
  FIELD(int, rank)
  FIELD(int64_t, levelMax)
  FIELD(int64_t, levelupCostMin)
  FIELD(int64_t, levelupCostIncrease)
  FIELD(int64_t, levelupCostMax)
  FIELD(StatName, statusOwn)
  FIELD(float, statusValueOwnMin)
  FIELD(float, statusValueOwnIncrease)
  FIELD(float, statusBonusMaxLevel)
};
