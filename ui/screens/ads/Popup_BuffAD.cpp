#include "ui/screens/ads/Popup_BuffAD.h"

#include <string>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/time/ScheduleSystem.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/root/GameManager.h"
#include "game/text/StringUtil.h"
#include "liveops/ads/AdModel.h"
#include "liveops/store/StoreModel.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/screens/ads/UI_BuffADItem.h"

COMPONENT(Popup_BuffAD)

namespace {

constexpr const char* allBuffs = "AdBuff4";

bool BuffADPopupOpen(const NavigationEvent& event) {
  const auto popup = PopupConnector::Show<Popup_BuffAD>();
  if (!popup) return false;
  // Its banner stands in the HUD: he sees what all of them brought when he is back there.
  popup->WhenHidden([] { Tandrel::GameManager::Instance().ReadyBattlePower(); });
  popup->SetEvent(
      {popup.Get(), [onChange = event.onChange](Popup_BuffAD& self, const PopupEventDataPtr& data,
                                                PopupEventType type) {
         if (type == PopupEventType::MoveShop)
           return ShortcutModel::Move(ShortcutType::FocusSpecialShop);
         const Callback<void()> refresh{&self, [](Popup_BuffAD& open) { open.Refresh(); }};
         AdModel::SetBuff(
             data->identifier, [=] { refresh(), onChange(); }, refresh);
       }});
  return true;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::BuffADPopupOpen, BuffADPopupOpen)

void Popup_BuffAD::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond(
      {this, [](Popup_BuffAD& self) { self.Refresh(); }});
}

BasePopup& Popup_BuffAD::_Show() {
  onEvent = nullptr;
  for (size_t place = 0; place < items.size(); ++place)
    items[place]
        ->Set("AdBuff" + std::to_string(place + 1))
        .SetEvent({this, [](Popup_BuffAD& self, const PopupEventDataPtr& data,
                            PopupEventType type) { self.Raise(type, data); }});
  together->SetText(UI_BuffADItem::GainOf(allBuffs));
  Refresh();
  return FoldingPopupOf::_Show();
}

BasePopup& Popup_BuffAD::_Refresh() {
  for (const auto& item : items) item->Refresh();
  allOn->SetActive(AdModel::IsBuffON(allBuffs));
  package->SetActive(!StoreModel::IsBuffAdRemoved());
  return *this;
}
