#pragma once

#include <string>

#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/popup/BasePopup.h"

class StoreCard;

// One product of the store, by itself. Its opener gets BuyInAppItem with the product, and
// InventoryInfo with an item of it.
class Popup_Package : public PopupOf<Popup_Package> {
 public:
  Ref<StoreCard> card;
  FIELDS_OF(BasePopup, card)

  Popup_Package& Set(const std::string& product);
  BasePopup& _Set(const std::string& product) override { return Set(product); }
  BasePopup& _Refresh() override;

 private:
  void OnCard(BottomEventDataPtr about, BottomEventType type);
};
