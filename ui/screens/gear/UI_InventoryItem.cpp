#include "ui/screens/gear/UI_InventoryItem.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "liveops/quests/IndicatorNew.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(UI_InventoryItem)

using Tandrel::ItemBox;

namespace {

// Those that quests lead to.
std::string MarkerOfTile(const std::string& item) {
  constexpr std::string_view marked[] = {"Weapon1", "Armor1", "Ring5"};
  return std::ranges::find(marked, item) == std::end(marked) ? "" : "Btn_" + item;
}

void DrawConsumable(ItemBox& box, const std::string& item) {
  box.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
  box.SetCount(Tandrel::NumberDisplay::Divided(InventoryModel::GetMyItemCount(item)))
      .SetNewFlag(ConsumableModel::GetNew(item));
}

// The best he has calls until he wears it.
void DrawEquipment(ItemBox& box, const std::string& item) {
  GearTile::DrawInList(box, item);
  box.SetAlarmFlag(InventoryModel::isOwn(item) && !EquipmentModel::IsEquippedEquipment(item) &&
                   EquipmentModel::IsStrongestPowerEquipment(item));
}

}  // namespace

void UI_InventoryItem::Show() {
  const std::string& item = record->identifier;
  const bool isConsumable = InventoryModel::GetInventoryItemType(item) == InventoryType::Consumable;
  if (isConsumable)
    DrawConsumable(*box, item);
  else
    DrawEquipment(*box, item);
  box->SetEvent({this, [isConsumable](UI_InventoryItem& self) {
                   self.Report(isConsumable ? BottomEventType::ConsumableUse
                                            : BottomEventType::SelectEquipment);
                 }});
  marker->Mark(isConsumable && record->index == 0 ? "Btn_Consumable_1" : MarkerOfTile(item));
}

void UI_InventoryItem::Report(BottomEventType type) {
  const auto event = std::make_shared<BottomEventScrollData>();
  event->identifier = record->identifier;
  event->type = type;
  Select(event);
}
