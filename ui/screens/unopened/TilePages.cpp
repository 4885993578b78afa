#include "ui/screens/unopened/TilePages.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "game/items/EquippedType.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/gear/GearTile.h"

COMPONENT(Page_Inventory_Consumables)
COMPONENT(Page_Skill_Panel)
COMPONENT(Page_Inventory_Equip)

namespace {

template <class Rows>
std::vector<std::string> NamesOfTiles(const Rows& rows) {
  std::vector<std::string> names;
  for (const auto& row : rows) names.push_back(row->name());
  return names;
}

EquippedType WornAt(int order) {
  return static_cast<EquippedType>(static_cast<int>(EquippedType::Weapon) + order);
}

}  // namespace

template <class Base>
void TilePage<Base>::OnCreate() {
  scroll->onSelect += {this, [](TilePage& self, const std::shared_ptr<ScrollRecord>& record) {
                         self.OnSelect(record);
                       }};
}

template <class Base>
Base& TilePage<Base>::_Refresh() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const std::string& item : Items()) {
    rows.push_back(std::make_shared<ScrollData>());
    rows.back()->identifier = item;
    rows.back()->index = static_cast<int>(rows.size()) - 1;
  }
  scroll->Replace(rows);
  return *this;
}

std::vector<std::string> Page_Inventory_Consumables::Items() const {
  return NamesOfTiles(ConsumableModel::GetList());
}

void Page_Inventory_Consumables::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::InventoryItemSelect,
        std::static_pointer_cast<ScrollData>(record)->identifier);
}

std::vector<std::string> Page_Skill_Panel::Items() const {
  return NamesOfTiles(SpiritStoneModel::GetList());
}

void Page_Skill_Panel::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::SelectEquipment, std::static_pointer_cast<ScrollData>(record)->identifier);
}

BaseMenuPageInventory& Page_Inventory_Equip::_Show() {
  tabPanel->Set().SetClick({this, &Page_Inventory_Equip::OnClickTab});
  for (int order = 0; order < static_cast<int>(items.size()); ++order)
    items[order]->SetEvent({this, [order](Page_Inventory_Equip& self) {
                              self.Raise(BottomEventType::SelectEquiped, EnumName(WornAt(order)));
                            }});
  PageOf::_Show();
  return _Select(0);
}

BaseMenuPageInventory& Page_Inventory_Equip::_Select(int tab) {
  nowTab = tab;
  tabPanel->Select(tab);
  return _Refresh();
}

BaseMenuPageInventory& Page_Inventory_Equip::_Refresh() {
  for (int order = 0; order < static_cast<int>(items.size()); ++order) ShowWorn(order);
  totalOwn->SetText(EquipmentModel::GetOwnStatusTotalInfo(Kind()));
  alarm->SetActive(EquipmentModel::CheckLevelUpAll(Kind()));
  return TilePage::_Refresh();
}

void Page_Inventory_Equip::ShowWorn(int order) {
  const std::string item = EquipmentModel::GetNowEquip(WornAt(order));
  items[order]->Owner().SetActive(!item.empty());
  if (item.empty()) return;
  items[order]
      ->SetIcon(EquipmentModel::GetIcon(item))
      .SetGrade(EquipmentModel::GetGrade(item))
      .SetLevel(EquipmentModel::GetEquipLevel(item));
}

InventoryType Page_Inventory_Equip::Kind() const {
  return static_cast<InventoryType>(static_cast<int>(InventoryType::Weapon) + nowTab);
}

std::vector<std::string> Page_Inventory_Equip::Items() const {
  return EquipmentModel::GetEquipmentIDList(Kind());
}

void Page_Inventory_Equip::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const auto event = std::static_pointer_cast<BottomEventScrollData>(record);
  Raise(event->type, event->identifier);
}
