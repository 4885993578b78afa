#include "ui/screens/offers/Popup_Event_FirstPurchase.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/time/ScheduleSystem.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/screens/offers/UI_FirstPurchaseListItem.h"

COMPONENT(Popup_Event_FirstPurchase)

using Tandrel::StringUtil;

namespace {

void Fetch(PopupEventType type) {
  if (type != PopupEventType::FirstPurchaseReward) return;
  const auto items = StoreModel::GetFirstPurchaseReward();
  if (items.empty()) return;
  // The popup below draws itself anew when this one closes.
  if (const auto reward = PopupConnector::Show<Popup_Reward>())
    reward->SetInfo(StringUtil::GetString("title_reward_get"), items, {});
}

bool FirstPurchase(const NavigationEvent&) {
  const auto popup = PopupConnector::Show<Popup_Event_FirstPurchase>();
  if (!popup) return false;
  NavigationConnector::HideWhile(*popup);
  popup->SetEvent([](const PopupEventDataPtr&, PopupEventType type) { Fetch(type); });
  return true;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::FirstPurchase, FirstPurchase)

void Popup_Event_FirstPurchase::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond(
      {this, &Popup_Event_FirstPurchase::SetInfo});
}

BasePopup& Popup_Event_FirstPurchase::_Show() {
  onEvent = nullptr;
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_Event_FirstPurchase::_Refresh() {
  for (const auto& item : items) item->Set();
  button->SetButton(StoreModel::CanFirstPurchaseReward() ? ButtonType::Green : ButtonType::Gray);
  SetInfo();
  return *this;
}

void Popup_Event_FirstPurchase::SetInfo() {
  const bool hasBegun = !SavedPurchase::Instance().firstPurchaseInfos.empty();
  if (!hasBegun)
    info->SetKey("first_purchase_how");
  else if (StoreModel::CanFirstPurchaseReward() || !StoreModel::IsOpenFirstPurchase())
    info->SetKey("first_purchase_thanks");
  else
    info->SetText(
        StringUtil::GetString("first_purchase_next", StringUtil::GetDailyRemainTimeString()));
}
