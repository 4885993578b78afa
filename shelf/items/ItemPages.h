#pragma once

#include <string>
#include <vector>

#include "shelf/items/ItemPanels.h"
#include "ui/kit/pages/BoardPage.h"

class Animator;
class Text;
class UI_TreasureSlotItem;

// A page about a single item, which _Set names. Whoever opens one hears what the player taps there.
template <class Panel>
class ItemPage : public BoardPage<Panel, BaseMenuPage> {
 public:
  BaseMenuPage& _Set(const std::string& item) override {
    this->board->ShowFromStart();
    this->board->SetData(item);
    return *this;
  }
};

class Page_ConsumableUse : public ItemPage<UI_Page_ConsumableUse> {
 public:
  FIELDS_OF(ItemPage)
};
class Page_EquipInfo : public ItemPage<UI_Page_ConsumableUse> {
 public:
  FIELDS_OF(ItemPage)
};
class Page_EquipOption : public ItemPage<UI_Page_EquipOption> {
 public:
  FIELDS_OF(ItemPage)
};
class Page_PetInfo : public ItemPage<UI_Page_PetInfo> {
 public:
  FIELDS_OF(ItemPage)
};
class Page_TierUPChallenge : public BoardPage<UI_Page_TierUpChallenge, BaseMenuPage> {
 public:
  FIELDS_OF(BoardPage)
};

// A treasure that grows.
class Page_TreasureInfo : public PageOf<Page_TreasureInfo> {
 public:
  // Have the trigger "show", for what has grown.
  std::vector<Ref<Animator>> anims;
  Ref<UI_TreasureSlotItem> item;
  Ref<Text> itemName;
  // What owning and what wearing it gives.
  Ref<Text> effectValue;
  Ref<Text> info;
  FIELDS(anims, item, itemName, effectValue, info)
  METHODS(OnClickEquipped, OnClickExpUp)

  BaseMenuPage& _Set(const std::string& treasure) override;
  void PlayExpUp();

 private:
  void OnClickEquipped() { Raise(BottomEventType::EquipTreasure); }
  void OnClickExpUp() { Raise(BottomEventType::TreasureExpUP); }
};
