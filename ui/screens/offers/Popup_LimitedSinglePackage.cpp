#include "ui/screens/offers/Popup_LimitedSinglePackage.h"

#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "liveops/store/StoreModel.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/screens/gacha/ItemInfo.h"
#include "ui/screens/offers/UI_LimitedPackageItem.h"

COMPONENT(Popup_LimitedSinglePackage)

namespace {

bool SurprisePackageSingle(const ShortcutEvent& event) {
  if (!StoreModel::GetSurprise(event.identifier)) return false;
  const auto popup = PopupConnector::Show<Popup_LimitedSinglePackage>();
  if (!popup) return false;
  popup->Set(event.identifier)
      .SetEvent([popup](const PopupEventDataPtr& data, PopupEventType type) {
        if (type == PopupEventType::BuyInAppItem) StoreModel::Purchase(data->identifier, {});
        if (type == PopupEventType::InventoryInfo) ItemInfo::Open(data->identifier);
        if (type == PopupEventType::Close && popup) popup->Hide();
      });
  popup->WhenHidden(event.onComplete);
  return true;
}

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::SurprisePackageSingle, SurprisePackageSingle)

Popup_LimitedSinglePackage& Popup_LimitedSinglePackage::Set(const std::string& offer) {
  identifier = offer;
  onEvent = nullptr;
  item->Set(offer).SetEvent(
      {this, [](Popup_LimitedSinglePackage& self, const PopupEventDataPtr& data,
                PopupEventType type) { self.Raise(type, data); }});
  return *this;
}

BasePopup& Popup_LimitedSinglePackage::_Refresh() {
  if (identifier.empty()) return *this;
  if (StoreModel::CalcRemainCount(identifier) <= 0) return _Hide();
  item->Refresh();
  return *this;
}
