#pragma once

#include <string>

#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/lists/ScrollData.h"

class StoreCard;
class Text;

// An offer that ends, and how long it still runs. It raises BuyInAppItem, and InventoryInfo for
// something in it: as a row to its list, as a PopupScrollData, and alone to its listener. When its
// time is over it says so once, as a row with Refresh, alone with Close.
class UI_LimitedPackageItem : public RowOf<ScrollData> {
 public:
  Ref<StoreCard> card;
  Ref<Text> remainTime;
  FIELDS(card, remainTime)

  PopupCallback onEvent;

  // Alone.
  UI_LimitedPackageItem& Set(const std::string& offer);
  UI_LimitedPackageItem& Refresh();
  UI_LimitedPackageItem& SetEvent(PopupCallback value);

 protected:
  void OnCreate() override;

 private:
  void Show() override;
  void SetTime();
  void OnCard(const BottomEventDataPtr& data, BottomEventType type);
  void Tell(PopupEventType type, const std::string& identifier = "");

  bool isAlone = false;
  bool isOver = false;
};
