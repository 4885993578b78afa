#include "ui/screens/offers/Popup_LimitedPackage.h"

#include <memory>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/PopupConnector.h"
#include "liveops/store/StoreModel.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/screens/gacha/ItemInfo.h"

COMPONENT(Popup_LimitedPackage)

namespace {

bool SurprisePackage(const ShortcutEvent& event) {
  if (!StoreModel::CanSurprise()) return event.onComplete(), true;
  const auto popup = PopupConnector::Show<Popup_LimitedPackage>();
  if (!popup) return false;
  popup->SetEvent([popup](const PopupEventDataPtr& data, PopupEventType type) {
    if (type == PopupEventType::BuyInAppItem) StoreModel::Purchase(data->identifier, {});
    if (type == PopupEventType::InventoryInfo) ItemInfo::Open(data->identifier);
    if (type == PopupEventType::Refresh && popup) popup->Refresh();
  });
  popup->WhenHidden(event.onComplete);
  return true;
}

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::SurprisePackage, SurprisePackage)

void Popup_LimitedPackage::OnCreate() {
  scroll->onSelect += {this, &Popup_LimitedPackage::OnSelect};
}

BasePopup& Popup_LimitedPackage::_Show() {
  onEvent = nullptr;
  _Refresh();
  return FoldingPopupOf::_Show();
}

BasePopup& Popup_LimitedPackage::_Refresh() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const std::string& offer : StoreModel::GetRunningSurprises())
    rows.push_back(std::make_shared<ScrollData>(offer));
  if (rows.empty()) return _Hide();
  scroll->Replace(rows);
  return *this;
}

void Popup_LimitedPackage::OnSelect(const std::shared_ptr<ScrollRecord>& tapped) {
  const auto row = std::static_pointer_cast<PopupScrollData>(tapped);
  Raise(row->type, row->identifier);
}
