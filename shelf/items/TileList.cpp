#include "shelf/items/TileList.h"

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/kit/lists/ScrollData.h"

COMPONENT(TileList)
COMPONENT(UI_Page_Inventory_Consumables)
COMPONENT(Page_Inventory_Consumables)
COMPONENT(UI_Page_Skill_Panel)
COMPONENT(Page_Skill_Panel)

void TileList::OnCreate() { scroll->onSelect += {this, &TileList::OnSelect}; }

void TileList::ShowItems(const std::vector<std::string>& items) {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const std::string& item : items) {
    rows.push_back(std::make_shared<ScrollData>(item));
    rows.back()->index = static_cast<int>(rows.size()) - 1;
  }
  scroll->Replace(rows);
}

void TileList::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const auto tap = std::static_pointer_cast<BottomEventScrollData>(record);
  auto data = std::make_shared<BottomEventData>();
  data->value = tap->identifier;
  // How many of it are to be used up is asked first.
  const bool isToUse = tap->type == BottomEventType::ConsumableUse;
  onEvent(data, isToUse ? BottomEventType::InventoryItemSelect : tap->type);
}

void UI_Page_Inventory_Consumables::Refresh() { ShowRows(ConsumableModel::GetList()); }

void UI_Page_Inventory_Consumables::OnClick() {
  onEvent(std::make_shared<BottomEventData>(), BottomEventType::EquipAllReinforcement);
}

void UI_Page_Skill_Panel::Refresh() { ShowRows(SpiritStoneModel::GetList()); }
