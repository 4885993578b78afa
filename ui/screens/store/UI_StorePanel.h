#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "tables/store/StoreTypes.h"
#include "ui/kit/pages/BaseMenuPageStorePanel.h"

class Box;
class StoreCard;
class Text;

// A shelf of the store: all goods of a category, a card for each. An empty one is hidden.
class UI_StorePanel : public BaseMenuPageStorePanel {
 public:
  CategoryType type = CategoryType::None;
  // The number by which others open the store at this shelf.
  int place = 0;
  // For each LayoutType; the last one also for those after it.
  std::vector<Template> cards;
  int lineCount = 1;
  Ref<Text> title;
  // Until the category's limits begin anew.
  Ref<Text> remainTime;
  Ref<Box> parent;
  FIELDS(type, place, cards, lineCount, title, remainTime, parent)

  BaseMenuPageStorePanel& _Set() override { return _Refresh(); }
  BaseMenuPageStorePanel& _Refresh() override;
  BaseMenuPageStorePanel& _SetEvent(BottomCallback value) override;
  BaseMenuPageStorePanel& _Hide() override;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  virtual bool IsOnShow(const std::string&) const { return true; }

 private:
  struct Place {
    std::string product;
    Ref<StoreCard> card;
  };

  // Those that the shelf shows now, in their order.
  std::vector<std::string> FindProducts() const;
  void Fill(const std::vector<std::string>& products);
  const Template& CardFor(const std::string& product) const;
  void OnChange();
  void PassOn(BottomEventDataPtr data, BottomEventType event) { onEvent(std::move(data), event); }

  std::vector<Place> itemList;
  BottomCallback onEvent;
};

// One with goods that leave it when they are sold out.
class UI_StoreOneByOnePanel : public UI_StorePanel {
 public:
  FIELDS_OF(UI_StorePanel)

 protected:
  bool IsOnShow(const std::string& product) const override;
};
