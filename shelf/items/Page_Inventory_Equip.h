#pragma once

#include <string>
#include <vector>

#include "tables/common/InventoryType.h"
#include "ui/kit/pages/PageOf.h"

class Text;
class TileList;
namespace Tandrel {
class ItemBox;
class TabPanel;
}  // namespace Tandrel

// What the hero wears, and all equipment by kinds.
class Page_Inventory_Equip : public PageOf<Page_Inventory_Equip, BaseMenuPageInventory> {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  // Weapon, armor, ring and necklace, as the tabs.
  std::vector<Ref<Tandrel::ItemBox>> items;
  Ref<SceneObject> alarm;
  Ref<Text> totalOwn;
  Ref<TileList> list;
  FIELDS(tabPanel, items, alarm, totalOwn, list)
  METHODS(OnClickSummon, OnClickLevelUpAll)

  BaseMenuPageInventory& _Show() override;
  BaseMenuPageInventory& _Refresh() override;
  BaseMenuPageInventory& _Select(int tab) override;

 protected:
  void OnCreate() override;

 private:
  InventoryType Kind() const;
  void ShowWorn(int order);
  void OnClickTab(int tab) { _Select(tab); }
  void OnClickSummon() { Raise(BottomEventType::MoveSummon); }
  void OnClickLevelUpAll() { Raise(BottomEventType::EquipmentLevelUPALL, EnumName(Kind())); }

  int nowTab = 0;
};
