/*
 * Draws cells for equipment and inventory, looking up what they show by the item's identifier
 * whenever they are filled. Two helpers write the level and the copies, so the cells that show
 * these agree. No cell here listens for changes: it has to be filled again to show a new level or
 * count.
 */
#include "shelf/items/ItemCells.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(UI_EquipmentItem)
COMPONENT(UI_InventorySet)
COMPONENT(UI_InventoryCountSet)
COMPONENT(UI_InventoryBox)

namespace {

std::string LevelText(const std::string& item) {
  return Format("Lv.{0}", EquipmentModel::GetEquipLevel(item));
}

void ShowCopies(Text& label, Image& gauge, const std::string& item) {
  const int64_t copies = InventoryModel::GetMyItemCount(item);
  const int64_t needed =
      EquipmentModel::GetLevelUpRequireCount(item, EquipmentModel::GetEquipLevel(item));
  label.SetText(Format("{0}/{1}", copies, needed));
  // With 3 copies of 4 needed the label reads 3/4 and the gauge stands at 0.75; with 9 of 4 the
  // label reads 9/4 and the gauge stops at 1. A need of 0 or less shows as full, which also avoids
  // dividing by zero.
  gauge.fill = needed > 0 ? std::min(1.f, static_cast<float>(copies) / needed) : 1.f;
}

}  // namespace

void UI_EquipmentItem::SetData(const std::any& data) {
  // Data of another type is ignored and the cell keeps what it showed. The match is exact: a plain
  // character pointer is not taken for a std::string.
  if (const auto* item = std::any_cast<std::string>(&data)) UpdateText(*item);
}

void UI_EquipmentItem::UpdateText(const std::string& item) {
  textForLevel->SetText(LevelText(item));
  ShowCopies(*textForCount, *imgGauge, item);
}

void UI_InventorySet::Set(const InventorySetData& data) {
  identifier = data.identifier;
  textForLevel->SetText(LevelText(identifier));
  // The sprites come ready in the data, whereas the level above is looked up.
  imgFrame->SetSprite(data.frameSprite);
  imgBackground->SetSprite(data.backgroundSprite);
  imgIcon->SetSprite(data.iconSprite);
}

void UI_InventoryCountSet::Set(const InventorySetData& data) {
  // The base fills in the level and the pictures; only the copies are added here.
  UI_InventorySet::Set(data);
  ShowCopies(*textForCount, *imgGauge, data.identifier);
}

void UI_InventoryBox::Show() {
  const std::string& item = record->identifier;
  box->Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
  // A tap selects the record that the row holds at that moment.
  box->SetEvent({this, [](UI_InventoryBox& self) { self.Select(self.record); }});
}
