#include "ui/screens/events/Popup_Event_Attendance.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/sound/SoundManager.h"
#include "framework/time/ScheduleSystem.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventAttendance.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/items/Icon.h"
#include "ui/screens/events/GiftBox.h"

COMPONENT(Popup_Event_Attendance)

using Tandrel::StringUtil;

namespace {

void Celebrate(Popup_Event_Attendance& popup) {
  popup.Refresh().Play();
  SoundManager::Instance().PlaySfx("Sfx_Reward");
  NavigationConnector::Refresh(NavigationPanel::MenuPanel);
}

void ClaimDay(Popup_Event_Attendance& popup, const PopupEventDataPtr&, PopupEventType) {
  if (!popup.Info()->GetReward().empty())
    Celebrate(popup);
  else if (popup.next->IsActive())
    ToastMessageConnector::Message(popup.time->GetText());
}

Ref<Popup_Event_Attendance> ShowBoard(const GameEvent_Attendance& board) {
  const auto popup = PopupConnector::Show<Popup_Event_Attendance>();
  if (!popup) return nullptr;
  popup->Set(board.identifier).SetEvent({popup.Get(), ClaimDay});
  PopupConnector::SetCurrency(false);
  return popup;
}

// When the player comes home: today's gift is his already.
void Attendance(const ShortcutEvent& jump) {
  // Who names none means the one that runs.
  auto* board = dynamic_cast<GameEvent_Attendance*>(
      jump.identifier.empty() ? GameEventModel::GetInfo(EventType::Attendance)
                              : GameEventModel::GetInfo(jump.identifier));
  const bool isPaid = board && !board->GetReward().empty();
  const auto popup = isPaid ? ShowBoard(*board) : nullptr;
  if (!popup) return jump.onComplete();
  Celebrate(*popup);
  popup->WhenHidden(jump.onComplete);
}

bool AttendancePopup(const ShortcutEvent& jump) {
  const GameEvent_Attendance* board = GameEventModel::GetAttendanceInfo(jump.identifier);
  return !board || !board->isOn() || ShowBoard(*board);
}

void AttendancePopupOpen(const NavigationEvent&) {
  ShortcutModel::Move(ShortcutType::AttendancePopup, GameEventModel::everlasting, {});
}

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::Attendance, Attendance)
ANSWERS(ShortcutEvent, ShortcutType::AttendancePopup, AttendancePopup)
ANSWERS(NavigationEvent, NavigationEventType::AttendancePopupOpen, AttendancePopupOpen)

void Popup_Event_Attendance::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &Popup_Event_Attendance::SetTime});
}

GameEvent_Attendance* Popup_Event_Attendance::Info() const {
  return GameEventModel::GetAttendanceInfo(identifier);
}

Popup_Event_Attendance& Popup_Event_Attendance::Set(const std::string& event) {
  identifier = event;
  return Refresh();
}

BasePopup& Popup_Event_Attendance::_Refresh() {
  const GameEvent_Attendance* board = Info();
  if (!board) return *this;
  const auto days = GameEventModel::GetAttendanceList(board->data()->eventGroup());
  const bool isDue = board->CanReward();
  const auto fetched = static_cast<size_t>(board->Step());
  // The day whose gift waits, or else the one that was fetched last.
  const size_t now = (isDue || fetched == 0 ? fetched : fetched - 1) % days.size();
  auto page = days;
  std::erase_if(page, [&](const auto& day) { return day->step() != days[now]->step(); });
  today = static_cast<size_t>(std::ranges::find(page, days[now]) - page.begin());
  const bool isMore = board->isInfinity() || fetched < days.size();

  frame->SetTitle(board->Title());
  description->SetText(StringUtil::GetString(page.front()->explainLocalizationKey()));
  for (const auto& banner : banners)
    banner->Owner().SetActive(banner->Owner().Name() == identifier);
  for (size_t i = 0; i < items.size(); ++i) {
    GiftBox& box = *items[i];
    box.Owner().SetActive(i < page.size());
    if (i >= page.size()) continue;
    const std::string when = i == today && (isDue || fetched > 0)
                                 ? StringUtil::GetString("board_today")
                             : i == today + 1 ? StringUtil::GetString("board_tomorrow")
                                              : StringUtil::GetString("board_day", page[i]->day());
    box.Set(when, page[i]->reward());
    box.onEvent = {this, &Popup_Event_Attendance::OnClickClaim};
    if (i < today || (i == today && !isDue && fetched > 0))
      box.Complete();
    else if (i == today && isDue)
      box.Active();
    else
      box.Idle();
  }

  claim->Owner().SetActive(isDue);
  next->SetActive(!isDue && isMore);
  const auto& [item, count] = *days[fetched % days.size()]->reward().begin();
  const auto [given, amount] = ItemGrant::Unpack(item, count);
  nextGift->SetIcon(InventoryModel::GetIcon(given))
      .SetCount("x" + Tandrel::NumberDisplay::Divided(amount));
  SetTime();
  return *this;
}

void Popup_Event_Attendance::SetTime() {
  time->SetText(
      StringUtil::GetString("event_desc_connect_time", StringUtil::GetDailyRemainTimeString()));
}

Popup_Event_Attendance& Popup_Event_Attendance::Play() {
  items[today]->Play();
  return *this;
}
