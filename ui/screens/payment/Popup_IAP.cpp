#include "ui/screens/payment/Popup_IAP.h"

#include <memory>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreView.h"
#include "ui/kit/events/NavigationEvent.h"

COMPONENT(Popup_IAP)
COMPONENT(UI_IAPListItem)

namespace {

bool IsForMoney(const DB_StoreView& product) {
  return product.enable() && product.priceType() == PriceType::Cash && product.price() > 0 &&
         !StoreModel::GetPid(product.name()).empty();
}

void SayThatHeHasIt() { ToastMessageConnector::Tell("toast_purchase_complete"); }

bool IAPPoup(const NavigationEvent&) {
  const auto popup = PopupConnector::Show<Popup_IAP>();
  if (!popup) return false;
  popup->SetEvent([](const PopupEventDataPtr& data, PopupEventType type) {
    if (type == PopupEventType::BuyInAppItem)
      StoreModel::Purchase(data->identifier, &SayThatHeHasIt);
  });
  return true;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::IAPPoup, IAPPoup)

void Popup_IAP::OnCreate() { scroll->onSelect += {this, &Popup_IAP::OnSelect}; }

BasePopup& Popup_IAP::_Show() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& product : View<DB_StoreView>::Rows()) {
    if (!IsForMoney(*product)) continue;
    rows.push_back(std::make_shared<ScrollData>(product->name()));
  }
  scroll->Fill(rows);
  return BasePopup::_Show();
}

void Popup_IAP::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(PopupEventType::BuyInAppItem, std::static_pointer_cast<ScrollData>(record)->identifier);
}

void UI_IAPListItem::Show() {
  title->SetText(StoreModel::GetPid(record->identifier));
  price->SetText(StoreModel::GetPriceText(record->identifier));
}
