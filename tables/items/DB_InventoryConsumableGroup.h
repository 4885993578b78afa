#pragma once

#include "tables/layer/Table.h"

// What is in consumables.
class DB_InventoryConsumableGroup : public Row<DB_InventoryConsumableGroup> {
  TABLE(InventoryConsumableGroup, 0x49bf0624ee70af59, 0xf0e3c2f7354a5dbc)
  FIELD(std::string, itemGroup)
  // An item, Gold, GoldPerMinute, DicePerMinute, SeedPerMinute, FlaskPerMinute or a GachaType to
  // draw from.
  FIELD(std::string, reward)
  FIELD(int, rewardWeight)
  // The amount is drawn from minValue to maxValue, times this.
  FIELD(int, countMultiplier)
  FIELD(int, minValue)
  FIELD(int, maxValue)

  // An item, to which a number can simply be added.
  bool IsPlain() const;

  static void CheckRows(TableCheck& check);
};
