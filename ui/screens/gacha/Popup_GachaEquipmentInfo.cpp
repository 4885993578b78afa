#include "ui/screens/gacha/Popup_GachaEquipmentInfo.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/UIGradeTag.h"
#include "ui/screens/gear/EquipGap.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(Popup_GachaEquipmentInfo)

Popup_GachaEquipmentInfo& Popup_GachaEquipmentInfo::Set(const std::string& item) {
  const int64_t level = std::max(EquipmentModel::GetEquipLevel(item), 1);
  frame->SetTitle(InventoryModel::GetLocalText(item));
  GearTile::Draw(*box, item);
  grade->Set(item);
  ownEffect->SetText(EquipmentModel::GetOwnStatusInfo(item, level));
  equipEffect->SetText(EquipmentModel::GetEquipStatusInfo(item, level));
  EquipGap::Show(*gapValue, item);
  return *this;
}
