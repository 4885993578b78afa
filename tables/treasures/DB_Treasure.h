#pragma once

#include "tables/items/DB_InventoryView.h"
#include "tables/layer/DB_LocalizationKeyView.h"
#include "tables/treasures/FunctionType.h"

// A treasure's level is how many copies the player owns. Owning it raises one stat; in the slot of
// its category (its grade, 1 to 6) it has an effect besides.
class DB_Treasure : public Row<DB_Treasure>,
                    public DB_InventoryView,
                    public DB_LocalizationKeyView {
  TABLE(Treasure)
  FIELD(InventoryType, inventoryType)
  FIELD(int, grade)
  FIELD(StatName, statusOwn)
  FIELD(float, statusValueOwnMin)
  FIELD(float, statusValueOwnIncrease)
  FIELD(int64_t, levelMax)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(TextKey, explainLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(FunctionType, functionType)
  // What the effect needs to know, by name; lists stand in brackets: "DecreaseRatio:[0.3, 0.2]".
  FIELD(Hashtable<std::string>, functionParameter)

  static void CheckRows(TableCheck& check);
};
