#include "ui/hud/home/EventPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/time/ScheduleSystem.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/events/DB_Event.h"

COMPONENT(EventPanel)

namespace {

// In its largest unit, for there is little room.
std::string Briefly(Duration left) {
  if (left.Days() > 0) return Tandrel::StringUtil::GetString("hud_time_days", left.Days());
  if (left.Hours() > 0) return Tandrel::StringUtil::GetString("hud_time_hours", left.Hours());
  return Tandrel::StringUtil::ToMinute(left.Minutes() + 1);
}

// Gifts for playing come within minutes, and boards have no end worth telling.
std::string Countdown(const GameEventInfo& event) {
  if (const auto play = dynamic_cast<const GameEvent_Connect*>(&event))
    return play->ReserveTime() > 0 ? Tandrel::StringUtil::ToMinute(play->ReserveTime()) : "";
  if (event.type() == EventType::Attendance) return "";
  return Briefly(DateTimeUtil::GetRemainingDate(event.endDate));
}

}  // namespace

// It comes and goes with its event, and whatever the player does may light its dot.
void EventPanel::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &EventPanel::_Refresh});
}

// Of the boards, only those that end one day.
GameEventInfo* EventPanel::Info() const {
  GameEventInfo* event = type == EventType::Attendance
                             ? GameEventModel::GetAttendanceInfoNormalType()
                             : GameEventModel::GetInfo(type);
  return event && event->isOn() ? event : nullptr;
}

BaseNavigationPanel& EventPanel::_Refresh() {
  const auto event = Info();
  Owner().SetActive(event);
  if (!event) return *this;
  icon->SetSprite(SpriteResourceModel::GetSprite(event->data()->spriteImage()));
  if (remainTime) remainTime->SetText(Countdown(*event));
  if (alarm) alarm->SetActive(event->CheckAlarm());
  return *this;
}

void EventPanel::OnClick() {
  auto data = std::make_shared<NavigationEventData>();
  data->value = EnumName(type);
  Raise(NavigationEventType::EventPopup, data);
}
