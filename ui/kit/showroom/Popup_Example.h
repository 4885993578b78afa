#pragma once

#include "engine/ui/ScrollList.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class PriceText;
namespace Tandrel {
class ItemBox;
}

// A popup to begin a new one from: a list of which the player picks something, and a button with
// its price. Its opener gets Purchase, with the item.
//
//   popup->Set({"Weapon1", "Armor1"}).SetEvent({this, &Shelf::OnBuy});
class Popup_Example : public PopupOf<Popup_Example> {
 public:
  Ref<ScrollList> list;
  Ref<PriceText> price;
  FIELDS_OF(BasePopup, list, price)
  METHODS_OF(BasePopup, OnClickBuy)

  Popup_Example& Set(const std::vector<std::string>& items);

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickBuy();

  std::shared_ptr<struct ExampleData> selected;
};

struct ExampleData : ScrollData {
  bool isSelected = false;
};

class UI_ExampleItem : public RowOf<ExampleData> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> title;
  Ref<SceneObject> mark;
  FIELDS(box, title, mark)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};
