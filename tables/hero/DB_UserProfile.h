#pragma once

#include "tables/items/DB_InventoryView.h"
#include "tables/items/ItemCheck.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// Pictures and frames for the player's profile.
class DB_UserProfile : public Row<DB_UserProfile>,
                       public DB_InventoryView,
                       public DB_LocalizationKeyView {
  TABLE(UserProfile, 0x4be1c9bd06ad1601, 0x5de80e875015de88)
  FIELD(InventoryType, inventoryType)
  FIELD(TextKey, titleLocalizationKey)
  // Of a frame: itembox_1 to itembox_7, by which a profile's box tells them apart.
  FIELD(SpriteName, spriteIcon)
  FIELD(int, grade)

  static void CheckRows(TableCheck& check) {
    CheckItems(check, {InventoryType::ProfileIcon, InventoryType::ProfileFrame});
  }
};
