/*
 * Shows one store card and turns its events into popup events for the opener. BuyIAP becomes
 * BuyInAppItem and every other type InventoryInfo; the card's value travels along as the
 * identifier.
 */
#include "shelf/screens/Popup_Package.h"

#include <memory>

#include "engine/content/ContentType.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(Popup_Package)

Popup_Package& Popup_Package::Set(const std::string& product) {
  card->Set(product).SetEvent({this, &Popup_Package::OnCard});
  return *this;
}

BasePopup& Popup_Package::_Refresh() {
  card->Refresh();
  return *this;
}

void Popup_Package::OnCard(BottomEventDataPtr about, BottomEventType type) {
  auto data = std::make_shared<PopupEventData>();
  data->identifier = about->value;
  Raise(type == BottomEventType::BuyIAP ? PopupEventType::BuyInAppItem
                                        : PopupEventType::InventoryInfo,
        data);
}
