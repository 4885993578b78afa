#include "ui/screens/events/Popup_Event_PlayTime.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/sound/SoundManager.h"
#include "framework/time/ScheduleSystem.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventConnnect.h"
#include "ui/screens/events/GiftBox.h"

COMPONENT(Popup_Event_PlayTime)

using Tandrel::StringUtil;

namespace {

void ClaimMinutes(Popup_Event_PlayTime& popup, const PopupEventDataPtr&, PopupEventType) {
  GameEvent_Connect& play = *popup.Info();
  const int64_t first = play.Step();
  if (play.GetReward().empty()) {
    ToastMessageConnector::Message(popup.time->GetText());
    return;
  }
  for (int64_t step = first; step < play.Step(); ++step) popup.Play(static_cast<int>(step) - 1);
  SoundManager::Instance().PlaySfx("Sfx_Reward");
  NavigationConnector::Refresh(NavigationPanel::MenuPanel);
}

}  // namespace

bool Popup_Event_PlayTime::Open() {
  const GameEvent_Connect* play = GameEventModel::GetConnectInfo();
  if (!play || !play->isOn()) return true;
  const auto popup = PopupConnector::Show<Popup_Event_PlayTime>();
  if (!popup) return false;
  popup->Set(play->identifier).SetEvent({popup.Get(), ClaimMinutes});
  PopupConnector::SetCurrency(false);
  return true;
}

void Popup_Event_PlayTime::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &Popup_Event_PlayTime::SetTime});
}

GameEvent_Connect* Popup_Event_PlayTime::Info() const {
  return dynamic_cast<GameEvent_Connect*>(GameEventModel::GetInfo(identifier));
}

Popup_Event_PlayTime& Popup_Event_PlayTime::Set(const std::string& event) {
  identifier = event;
  Info()->onMinute.Rebind({this, &Popup_Event_PlayTime::_Refresh});
  frame->SetTitle(Info()->Title());
  return Refresh();
}

BasePopup& Popup_Event_PlayTime::_Refresh() {
  GameEvent_Connect* play = Info();
  if (!play) return *this;
  play->Refresh();
  const auto gifts = GameEventModel::GetConnectList(play->data()->eventGroup());
  int minutes = 0;
  for (size_t i = 0; i < items.size(); ++i) {
    GiftBox& box = *items[i];
    box.Owner().SetActive(i < gifts.size());
    if (i >= gifts.size()) continue;
    minutes += gifts[i]->timeMinute();
    box.Set(StringUtil::ToMinute(minutes), gifts[i]->reward());
    box.onEvent = {this, [](Popup_Event_PlayTime& self) {
                     self.Raise(PopupEventType::RewardGetPlayTimeEvent);
                   }};
    if (gifts[i]->step() < play->Step())
      box.Complete();
    else if (gifts[i]->step() <= play->CanReward())
      box.Active();
    else
      box.Idle();
  }
  gauge->fill = static_cast<float>(play->Minutes()) / static_cast<float>(std::max(minutes, 1));
  SetTime();
  return *this;
}

void Popup_Event_PlayTime::SetTime() {
  const GameEvent_Connect* play = Info();
  if (!play) return;
  const int64_t minutes = play->ReserveTime();
  // After the last one, they come again tomorrow.
  time->SetText(StringUtil::GetString(
      "event_desc_connect_time",
      minutes > 0 ? StringUtil::ToMinute(minutes) : StringUtil::GetDailyRemainTimeString()));
}

Popup_Event_PlayTime& Popup_Event_PlayTime::Play(int index) {
  if (index >= 0 && index < static_cast<int>(items.size())) {
    items[index]->Complete();
    items[index]->Play();
  }
  return *this;
}
