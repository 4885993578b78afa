#pragma once

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ScrollList;
class ScrollRecord;
class Text;

// All that this build's store sells for money, by the names that the store knows. Its opener gets
// BuyInAppItem, with the product.
class Popup_IAP : public PopupOf<Popup_IAP> {
 public:
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, scroll)

  BasePopup& _Show() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};

class UI_IAPListItem : public RowOf<ScrollData> {
 public:
  Ref<Text> title;
  Ref<Text> price;
  FIELDS(title, price)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};
