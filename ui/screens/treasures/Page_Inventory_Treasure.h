#pragma once

#include <cstdint>
#include <vector>

#include "ui/kit/pages/PageOf.h"

class ButtonSet;
class PriceText;
class Text;
class UI_TreasureSlotItem;

// The treasures that the hero wears, one of each category, and the draws for more.
class Page_Inventory_Treasure : public PageOf<Page_Inventory_Treasure, BaseMenuPageInventory> {
 public:
  Ref<Text> totalStatus;
  std::vector<Ref<UI_TreasureSlotItem>> items;
  // One draw, and as many as the coins allow.
  std::vector<Ref<ButtonSet>> gachaButtons;
  std::vector<Ref<Text>> gachaCounts;
  std::vector<Ref<PriceText>> gachaPrices;
  FIELDS(totalStatus, items, gachaButtons, gachaCounts, gachaPrices)
  METHODS(OnClickCollection, OnClickGachaOne, OnClickGachaMulti, OnClickInfo)

  BaseMenuPageInventory& _Refresh() override;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowButtons();
  void SetButton(size_t button, int64_t count);
  void OnClickCollection();
  void OnClickGachaOne() { Raise(BottomEventType::TreasureGachaOne); }
  void OnClickGachaMulti() { Raise(BottomEventType::TreasureGachaMulti); }
  void OnClickInfo() { Raise(BottomEventType::HelpPopupOpen, "Help_Treasure"); }
};
