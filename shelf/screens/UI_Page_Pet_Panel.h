/*
 * Declares the spirit stone page, its panel and the row for its scroll. The panel draws the
 * equipped boxes itself, while each row draws its own stone.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/pages/BoardPage.h"

class ScrollList;
class UI_EquipItemBox;
namespace Tandrel {
class ItemBox;
}

// The stones that the pet throws, and all others.
class UI_Page_Pet_Panel : public MenuBoard {
 public:
  // The order matters, since the index chooses the equipment slot.
  std::vector<Ref<UI_EquipItemBox>> items;
  Ref<ScrollList> scroll;
  FIELDS(items, scroll)

  void Refresh();

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};

class Page_Pet_Panel : public BoardPage<UI_Page_Pet_Panel, BaseMenuPagePet> {
 public:
  FIELDS_OF(BoardPage)
};

class UI_PetItemBox : public RowOf<ScrollData> {
 public:
  // Takes the tap for the row, with a handler that Show sets.
  Ref<Tandrel::ItemBox> box;
  FIELDS(box)

 private:
  void Show() override;
};
