#pragma once

#include "ui/kit/events/BottomEventData.h"
#include "ui/screens/events/MissionEventPopup.h"

class StoreCard;

// A package of the store that a rush sells, so often in one run.
class UI_EventRushShopListItem : public EventRowOf<EventScrollData> {
 public:
  Ref<StoreCard> card;
  FIELDS(card)

 private:
  void Show() override;
  void OnCard(const BottomEventDataPtr& data, BottomEventType type);
};
