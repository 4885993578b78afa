#include "shelf/items/Page_Inventory_Equip.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/items/EquippedType.h"
#include "progression/gear/EquipmentModel.h"
#include "shelf/items/TileList.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/tabs/TabPanel.h"

COMPONENT(Page_Inventory_Equip)

namespace {

EquippedType WornAt(int order) {
  return static_cast<EquippedType>(static_cast<int>(EquippedType::Weapon) + order);
}

}  // namespace

void Page_Inventory_Equip::OnCreate() {
  list->onEvent = {this, [](Page_Inventory_Equip& self, const BottomEventDataPtr& data,
                            BottomEventType type) { self.PageOf::Raise(type, data); }};
}

BaseMenuPageInventory& Page_Inventory_Equip::_Show() {
  tabPanel->Set().SetClick({this, &Page_Inventory_Equip::OnClickTab}).Select(nowTab = 0);
  return PageOf::_Show();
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
  list->ShowItems(EquipmentModel::GetEquipmentIDList(Kind()));
  return *this;
}

void Page_Inventory_Equip::ShowWorn(int order) {
  const std::string item = EquipmentModel::GetNowEquip(WornAt(order));
  items[order]->Owner().SetActive(!item.empty());
  if (item.empty()) return;
  items[order]
      ->Set()
      .SetIcon(EquipmentModel::GetIcon(item))
      .SetGrade(EquipmentModel::GetGrade(item))
      .SetLevel(EquipmentModel::GetEquipLevel(item))
      .SetEvent({this, [order](Page_Inventory_Equip& self) {
                   self.Raise(BottomEventType::SelectEquiped, EnumName(WornAt(order)));
                 }});
}

InventoryType Page_Inventory_Equip::Kind() const {
  return static_cast<InventoryType>(static_cast<int>(InventoryType::Weapon) + nowTab);
}
