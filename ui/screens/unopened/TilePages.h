#pragma once

#include <string>
#include <vector>

#include "tables/common/InventoryType.h"
#include "ui/kit/pages/PageOf.h"

class ScrollList;
class ScrollRecord;
class Text;
namespace Tandrel {
class ItemBox;
class TabPanel;
}  // namespace Tandrel

// A page that is one list of tiles (UI_InventoryItem).
template <class Base>
class TilePage : public PageOf<TilePage<Base>, Base> {
 public:
  Ref<ScrollList> scroll;
  FIELDS(scroll)

  Base& _Refresh() override;

 protected:
  void OnCreate() override;
  virtual std::vector<std::string> Items() const = 0;
  virtual void OnSelect(const std::shared_ptr<ScrollRecord>& record) = 0;
};

// Everything to use up, whether he has it or not.
class Page_Inventory_Consumables : public TilePage<BaseMenuPageInventory> {
 public:
  FIELDS_OF(TilePage)

 private:
  std::vector<std::string> Items() const override;
  void OnSelect(const std::shared_ptr<ScrollRecord>& record) override;
};

// All spirit stones.
class Page_Skill_Panel : public TilePage<BaseMenuPageSkill> {
 public:
  FIELDS_OF(TilePage)

 private:
  std::vector<std::string> Items() const override;
  void OnSelect(const std::shared_ptr<ScrollRecord>& record) override;
};

// What the hero wears, and all equipment by kinds.
class Page_Inventory_Equip : public TilePage<BaseMenuPageInventory> {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  std::vector<Ref<Tandrel::ItemBox>> items;
  Ref<SceneObject> alarm;
  Ref<Text> totalOwn;
  FIELDS_OF(TilePage, tabPanel, items, alarm, totalOwn)
  METHODS(OnClickSummon, OnClickLevelUpAll)

  BaseMenuPageInventory& _Show() override;
  BaseMenuPageInventory& _Refresh() override;
  BaseMenuPageInventory& _Select(int tab) override;

 private:
  InventoryType Kind() const;
  std::vector<std::string> Items() const override;
  void OnSelect(const std::shared_ptr<ScrollRecord>& record) override;
  void ShowWorn(int order);
  void OnClickTab(int tab) { _Select(tab); }
  void OnClickSummon() { Raise(BottomEventType::MoveSummon); }
  void OnClickLevelUpAll() { Raise(BottomEventType::EquipmentLevelUPALL, EnumName(Kind())); }

  int nowTab = 0;
};
