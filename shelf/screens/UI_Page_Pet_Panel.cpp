/*
 * Shows the equipped spirit stones in fixed boxes and the whole list of stones in a scroll below
 * one Refresh. A tap on a row goes from its box through Select to the scroll's onSelect, and
 * leaves the panel as SelectEquipment with the stone's name.
 */
#include "shelf/screens/UI_Page_Pet_Panel.h"

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "game/items/EquippedType.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "shelf/items/UI_EquipItemBox.h"
#include "shelf/screens/UI_Page_Pet.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(UI_Page_Pet)
COMPONENT(UI_Page_Pet_Panel)
COMPONENT(Page_Pet_Panel)
COMPONENT(UI_PetItemBox)

void UI_Page_Pet_Panel::OnCreate() { scroll->onSelect += {this, &UI_Page_Pet_Panel::OnSelect}; }

void UI_Page_Pet_Panel::Refresh() {
  for (size_t i = 0; i < items.size(); ++i) {
    // Box 0 stands for SpiritStone1, box 1 for the value after it, so the stone slots must be
    // consecutive in EquippedType.
    const int slot = static_cast<int>(EquippedType::SpiritStone1) + static_cast<int>(i);
    const std::string stone = EquipmentModel::GetNowEquip(static_cast<EquippedType>(slot));
    // An empty name means an empty slot: its box is switched off and not drawn.
    items[i]->item->Owner().SetActive(!stone.empty());
    if (!stone.empty()) GearTile::Draw(*items[i]->item, stone);
  }
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& stone : SpiritStoneModel::GetList())
    rows.push_back(std::make_shared<ScrollData>(stone->name()));
  scroll->Replace(rows);
}

void UI_Page_Pet_Panel::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::SelectEquipment, std::static_pointer_cast<ScrollData>(record)->identifier);
}

void UI_PetItemBox::Show() {
  GearTile::DrawInList(*box, record->identifier);
  box->SetEvent({this, [](UI_PetItemBox& self) { self.Select(self.record); }});
}
