#pragma once

#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/DB_LocalizationKeyView.h"
#include "tables/town/TownBuildingType.h"

// What can stand in the town.
class DB_FieldBuilding : public Row<DB_FieldBuilding>, public DB_LocalizationKeyView {
  TABLE(FieldBuilding)
  FIELD(TextKey, titleLocalizationKey)
  // From that level of the world tree on.
  FIELD(int, worldTreeUnlockLevel)
  FIELD(TownBuildingType, buildingType)
  // In the list of what can be built; 0 is there from the start.
  FIELD(int, order)
  FIELD(SpriteName, spriteIcon)
  FIELD(NameOf<DB_InventoryCurrency>, buildCurrency1)
  FIELD(std::string, buildCost1)
  FIELD(NameOf<DB_InventoryCurrency>, buildCurrency2)
  FIELD(int64_t, buildCost2)
  FIELD(std::string, production)

  static void CheckRows(TableCheck& check);
};
