#include "ui/screens/store/Page_Store.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "framework/time/ScheduleSystem.h"
#include "progression/gacha/GachaModel.h"
#include "ui/hud/menu/BottomConnector.h"
#include "ui/hud/menu/MenuAlarms.h"

COMPONENT(Page_Store)

using Orvik::ScheduleSystem;

bool Page_Store::IsCalling(const std::string& page) const { return MenuAlarms::IsCalling(page); }

BaseMenuPage& Page_Store::_RefreshAlarm() {
  TabPage::_RefreshAlarm();
  auto& schedules = ScheduleSystem::Instance();
  schedules.RemoveShedule({this, &Page_Store::LookAgain});
  // The next draw for an ad calls as soon as it can be had.
  if (const auto next = GachaModel::GetNextAdTime())
    schedules.AddSchedule(*next, {this, &Page_Store::LookAgain});
  return *this;
}

void Page_Store::OnDisable() {
  ScheduleSystem::Instance().RemoveShedule({this, &Page_Store::LookAgain});
}

void Page_Store::LookAgain() { BottomConnector::RefreshAlarm(); }
