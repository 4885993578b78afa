#include "ui/screens/mail/Popup_MailBox.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/ScrollList.h"
#include "framework/time/ScheduleSystem.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/server/FirebaseManager.h"
#include "game/text/StringUtil.h"
#include "liveops/mail/MailModel.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/standard/Popup_Reward.h"

COMPONENT(Popup_MailBox)

using Tandrel::StringUtil;

namespace {

void ShowReceived(Popup_MailBox& popup, const MailSystem::Rewards& rewards) {
  popup.Refresh();
  if (rewards.empty()) return ToastMessageConnector::Tell("common_network_msg_fail");
  if (const auto shown = PopupConnector::Show<Popup_Reward>())
    shown->SetInfo(StringUtil::GetString("title_reward_get"), rewards, {});
}

void OnMailEvent(Popup_MailBox& popup, const PopupEventDataPtr& data, PopupEventType type) {
  if (type == PopupEventType::ReceiveMail)
    MailModel::Receive(data->identifier, {&popup, &ShowReceived});
  if (type == PopupEventType::ReceiveMailAll) MailModel::ReceiveAll({&popup, &ShowReceived});
}

void ShowMailBox(bool isThere) {
  if (!isThere) return ToastMessageConnector::Tell("common_network_msg_fail");
  const auto popup = PopupConnector::Show<Popup_MailBox>();
  if (!popup) return;
  NavigationConnector::HideWhile(*popup);
  popup->SetEvent({popup.Get(), &OnMailEvent});
}

void MailBoxPopupOpen(const NavigationEvent&) {
  if (FirebaseManager::Instance().GetUserId().empty())
    ToastMessageConnector::Tell("mail_sign_in");
  else
    MailModel::Sync(&ShowMailBox);
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::MailBoxPopupOpen, MailBoxPopupOpen)

void Popup_MailBox::OnCreate() {
  scroll->onSelect += {this, &Popup_MailBox::OnSelect};
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &Popup_MailBox::OnSecond});
  FirebaseManager::Instance().onMailChanged += {this, &Popup_MailBox::OnMailChanged};
}

BasePopup& Popup_MailBox::_Show() {
  onEvent = nullptr;
  RequirementItemSO::Get(E_Requirement::CheckMailBox)->LogValue(1);
  Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_MailBox::_Refresh() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const MailItem& mail : MailModel::GetList())
    rows.push_back(std::make_shared<ScrollData>(mail.Id));
  scroll->Replace(rows);
  onButton->SetButton(rows.empty() ? ButtonType::Gray : ButtonType::Green);
  empty->SetActive(rows.empty());
  return *this;
}

// The time runs, and a letter that has expired is gone.
void Popup_MailBox::OnSecond() {
  if (IsActive()) Refresh();
}

// Letters come while he looks.
void Popup_MailBox::OnMailChanged(bool isAny) {
  if (isAny) MailModel::Sync({this, [](Popup_MailBox& self, bool) { self.Refresh(); }});
}

void Popup_MailBox::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(PopupEventType::ReceiveMail, std::static_pointer_cast<ScrollData>(record)->identifier);
}
