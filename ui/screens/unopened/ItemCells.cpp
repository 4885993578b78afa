#include "ui/screens/unopened/ItemCells.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"

COMPONENT(UI_EquipmentItem)
COMPONENT(UI_InventoryCountSet)

void UI_EquipmentItem::SetData(const std::any& data) {
  if (const auto* item = std::any_cast<std::string>(&data)) UpdateText(*item);
}

void UI_EquipmentItem::UpdateText(const std::string& item) {
  const int level = EquipmentModel::GetEquipLevel(item);
  const int64_t copies = InventoryModel::GetMyItemCount(item);
  const int64_t needed = EquipmentModel::GetLevelUpRequireCount(item, level);
  textForLevel->SetText(Format("Lv.{0}", level));
  textForCount->SetText(Format("{0}/{1}", copies, needed));
  imgGauge->fill = needed > 0 ? std::min(1.f, static_cast<float>(copies) / needed) : 1.f;
}

void UI_InventoryCountSet::Set(const InventorySetData& data) {
  imgFrame->SetSprite(data.frameSprite);
  imgBackground->SetSprite(data.backgroundSprite);
  imgIcon->SetSprite(data.iconSprite);
  UpdateText(data.identifier);
}
