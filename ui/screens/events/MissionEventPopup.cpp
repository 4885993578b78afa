#include "ui/screens/events/MissionEventPopup.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "framework/time/ScheduleSystem.h"
#include "game/counters/QuestInfo.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/events/UI_EventMissionListItem.h"

COMPONENT(EventBoard)
COMPONENT(Popup_Event_MissionShop)
COMPONENT(Popup_Event_Rush)

using Orvik::QuestState;
using Tandrel::StringUtil;

namespace {

// What can be claimed first, then what is under way, then what is done.
int Rank(const QuestInfo& quest) {
  return quest.state == QuestState::completed ? 0 : quest.state == QuestState::inProgress ? 1 : 2;
}

}  // namespace

void MissionEventPopup::OnCreate() {
  missions->onSelect += {this, &MissionEventPopup::OnMission};
  goods->onSelect += {this, &MissionEventPopup::OnGoods};
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &MissionEventPopup::OnSecond});
}

MissionEvent* MissionEventPopup::Info() const {
  return dynamic_cast<MissionEvent*>(GameEventModel::GetInfo(identifier));
}

MissionEventPopup& MissionEventPopup::Set(const std::string& event) {
  identifier = event;
  frame->SetTitle(Info()->Title());
  board->tabPanel->Set().SetClick({this, &MissionEventPopup::Select});
  return Select(0);
}

MissionEventPopup& MissionEventPopup::Select(int tab) {
  nowTab = tab;
  board->tabPanel->Select(tab);
  missions->Owner().SetActive(tab == 0);
  goods->Owner().SetActive(tab == 1);
  return Refresh();
}

BasePopup& MissionEventPopup::_Refresh() {
  MissionEvent* event = Info();
  if (!event) return *this;
  event->Refresh();
  if (nowTab == 0)
    ShowMissions();
  else
    ShowGoods();
  board->tabPanel->SetAlarm(0, event->CheckAlarm());
  OnSecond();
  return *this;
}

void MissionEventPopup::OnSecond() {
  const MissionEvent* event = Info();
  if (!event || !event->isOn()) {
    Hide();
    return;
  }
  board->time->SetText(
      Format("{0}: {1}", StringUtil::GetString("research_popup_desc_fast_complete"),
             StringUtil::GetTimeString(DateTimeUtil::GetRemainingDate(event->endDate))));
}

void MissionEventPopup::ShowMissions() {
  std::vector<std::shared_ptr<EventMissionShopScrollData>> rows;
  for (auto& mission : Info()->GetMissions()) {
    const auto quest = Info()->GetMissionInfo(mission.name);
    if (!quest) continue;
    auto row = std::make_shared<EventMissionShopScrollData>();
    row->identifier = mission.name;
    row->mission = std::move(mission);
    row->quest = quest;
    rows.push_back(std::move(row));
  }
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return Rank(*row->quest); });
  missions->Replace(rows);
}

void MissionEventPopup::ShowGoods() {
  std::vector<std::shared_ptr<EventScrollData>> rows;
  for (const auto& item : Info()->GetGoods()) {
    rows.push_back(std::make_shared<EventScrollData>());
    rows.back()->identifier = item.name;
  }
  goods->Replace(rows);
}

void MissionEventPopup::RaiseAbout(PopupEventType type,
                                   const std::shared_ptr<ScrollRecord>& record) {
  const auto tapped = std::static_pointer_cast<EventScrollData>(record);
  auto data = std::make_shared<EventPopupData>();
  data->identifier = tapped->identifier;
  data->place = tapped->place;
  Raise(type, data);
}
