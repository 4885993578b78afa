#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/pages/BoardPage.h"

class ScrollList;
class ScrollRecord;

// Items on tiles (UI_InventoryItem). It tells which one is tapped, and what for.
class TileList : public Component {
 public:
  Ref<ScrollList> scroll;
  FIELDS(scroll)

  BottomCallback onEvent;

  void ShowItems(const std::vector<std::string>& items);
  // Of rows of a table.
  template <class Rows>
  void ShowRows(const Rows& rows) {
    std::vector<std::string> names;
    for (const auto& row : rows) names.push_back(row->name());
    ShowItems(names);
  }
  void ShowFromStart() {}

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};

// Everything to use up, whether he has it or not, and a button to raise all that he wears.
class UI_Page_Inventory_Consumables : public TileList {
 public:
  FIELDS_OF(TileList)
  METHODS(OnClick)

  void Refresh();

 private:
  void OnClick();
};
class Page_Inventory_Consumables
    : public BoardPage<UI_Page_Inventory_Consumables, BaseMenuPageInventory> {
 public:
  FIELDS_OF(BoardPage)
};

// All spirit stones.
class UI_Page_Skill_Panel : public TileList {
 public:
  FIELDS_OF(TileList)

  void Refresh();
};
class Page_Skill_Panel : public BoardPage<UI_Page_Skill_Panel, BaseMenuPageSkill> {
 public:
  FIELDS_OF(BoardPage)
};
