#include "ui/screens/store/Page_Store_IAP.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/input/Aim.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "liveops/store/StoreModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/screens/store/UI_StorePanel.h"

COMPONENT(Page_Store_IAP)

namespace {

void BuyIAP(const BottomMenuEvent& event) {
  if (StoreModel::Purchase(event.Value(), event.onChange)) Aim::Once();
}

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::BuyIAP, BuyIAP)

void Page_Store_IAP::OnCreate() {
  for (const auto& shelf : items) shelf->_SetEvent({this, &Page_Store_IAP::OnEvent});
}

BaseMenuPageStore& Page_Store_IAP::_Refresh() {
  for (const auto& shelf : items) shelf->_Refresh();
  OnClickCloseToolTip();
  return *this;
}

BaseMenuPageStore& Page_Store_IAP::_Select(int position) {
  panel->ScrollTo({});
  auto offset = static_cast<float>(position);
  for (const auto& shelf : items)
    if (position > 0 && shelf->place == position) offset = OffsetOf(*shelf);
  panel->ScrollTo({0, offset});
  return *this;
}

float Page_Store_IAP::OffsetOf(const UI_StorePanel& shelf) const {
  const float top = Box::Of(panel->Owner()).Area().Top();
  return top - shelf.Owner().LocalPosition().y - Box::Of(shelf.Owner()).Area().Top();
}

void Page_Store_IAP::OnEvent(BottomEventDataPtr data, BottomEventType type) {
  if (type != BottomEventType::ToolTip) return Raise(type, std::move(data));
  if (const auto about = std::dynamic_pointer_cast<ToolTipEventData>(data)) ShowToolTip(*about);
}

void Page_Store_IAP::ShowToolTip(const ToolTipEventData& about) {
  if (!tooltipScreen || about.value.empty()) return;
  stats.at(0)->SetText(EquipmentModel::GetOwnStatusInfoColorText(about.value));
  stats.at(1)->SetText(EquipmentModel::GetEquipStatusInfoColorText(about.value));
  tooltipScreen->SetActive(true);
  tooltip->Owner().SetPosition(about.parent->Owner().Position());
  // Beside what stands at the edge there is too little room.
  const float room = (Box::Of(*tooltipScreen).Size().x - tooltip->Size().x) / 2;
  tooltip->x = std::clamp(tooltip->x, -room, room);
  tooltip->Changed();
}

void Page_Store_IAP::OnClickCloseToolTip() {
  if (tooltipScreen) tooltipScreen->SetActive(false);
}
