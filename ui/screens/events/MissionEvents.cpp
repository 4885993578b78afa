// How the events with missions are opened, and what their buttons do.
#include "battle/spawners/UI_EffectSpawner.h"
#include "engine/input/Aim.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/screens/events/MissionEventPopup.h"
#include "ui/screens/events/Popup_Event_PlayTime.h"

using Tandrel::StringUtil;

namespace {

void Claim(MissionEventPopup& popup, const std::string& mission) {
  const auto reward = popup.Info()->Complete(mission);
  if (reward.empty()) return;
  popup.Refresh();
  if (const auto shown = PopupConnector::Show<Popup_Reward>())
    shown->SetInfo(StringUtil::GetString("title_reward_get"), reward, {});
}

void OnShop(MissionEventPopup& popup, const PopupEventDataPtr& data, PopupEventType type) {
  if (type != PopupEventType::Purchase) return Claim(popup, data->identifier);
  auto& shop = static_cast<GameEvent_MissionShop&>(*popup.Info());
  const auto bought = shop.Purchase(data->identifier);
  if (bought.empty()) return;
  Aim::Once();
  SoundManager::Instance().PlaySfx("Sfx_Fast_Reward");
  ToastMessageConnector::Tell("toast_purchase_complete");
  UI_EffectSpawner::ShowPayment(bought, static_cast<const EventPopupData&>(*data).place);
  popup.Refresh();
}

void OnRush(MissionEventPopup& popup, const PopupEventDataPtr& data, PopupEventType type) {
  if (type != PopupEventType::Purchase) return Claim(popup, data->identifier);
  auto& rush = static_cast<GameEvent_Rush&>(*popup.Info());
  rush.Purchase(data->identifier, {&popup, [](MissionEventPopup& self) { self.Refresh(); }});
}

template <class Popup>
bool Open(const GameEventInfo* event,
          void (*onEvent)(MissionEventPopup&, const PopupEventDataPtr&, PopupEventType)) {
  if (!event || !event->isOn()) return true;
  const auto popup = PopupConnector::Show<Popup>();
  if (popup) popup->Set(event->identifier).SetEvent({popup.Get(), onEvent});
  return static_cast<bool>(popup);
}

bool MissionShop(const ShortcutEvent&) {
  return Open<Popup_Event_MissionShop>(GameEventModel::GetMissionShopInfo(), OnShop);
}
bool Rush(const ShortcutEvent&) {
  return Open<Popup_Event_Rush>(GameEventModel::GetRushInfo(), OnRush);
}

bool EventPopup(const NavigationEvent& event) {
  switch (EnumParse<EventType>(event.data->value).value_or(EventType::None)) {
    case EventType::Attendance:
      if (const auto board = GameEventModel::GetAttendanceInfoNormalType())
        ShortcutModel::Move(ShortcutType::AttendancePopup, board->identifier, {});
      return true;
    case EventType::Connect:
      return Popup_Event_PlayTime::Open();
    case EventType::MissionShop:
      return ShortcutModel::Move(ShortcutType::MissionShop), true;
    case EventType::EventRush:
      return ShortcutModel::Move(ShortcutType::Rush), true;
    default:
      return false;
  }
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::EventPopup, EventPopup)
ANSWERS(ShortcutEvent, ShortcutType::MissionShop, MissionShop)
ANSWERS(ShortcutEvent, ShortcutType::Rush, Rush)
