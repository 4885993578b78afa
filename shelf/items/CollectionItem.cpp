/*
 * Fills a row from its record with the item's name, what owning it gives and its tile, and makes a
 * tap on the tile select the record.
 */
#include "shelf/items/CollectionItem.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(CollectionItem)

void CollectionItem::Show() {
  const std::string& item = record->identifier;
  title->SetText(InventoryModel::GetLocalText(item));
  info->SetText(EquipmentModel::GetOwnStatusInfo(item));
  GearTile::DrawInList(*box, item);
  // The record is read at the tap and not now, so a row that has since been given another one
  // selects that.
  box->SetEvent({this, [](CollectionItem& self) { self.Select(self.record); }});
}
