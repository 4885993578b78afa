#include "framework/sound/SoundManager.h"
#include "framework/text/StringUtil.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/settings/GameSetting.h"
#include "ui/hud/NavigationConnector.h"
#include "ui/hud/NavigationEvent.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/kit/toast/ToastMessageConnector.h"
#include "ui/screens/options/Popup_ChangeNickname.h"
#include "ui/screens/options/Popup_Option.h"
#include "ui/screens/options/Popup_ProfileInfo.h"

using Tandrel::StringUtil;

namespace {

void AskForName() {
  const auto popup = PopupConnector::Show<Popup_ChangeNickname>();
  if (!popup) return;
  // A name that cannot be had leaves the field open for another.
  popup->SetEvent(
      {popup.Get(), [](Popup_ChangeNickname& self, const PopupEventDataPtr& data, PopupEventType) {
         GameSetting::SetNickName(data->identifier, {&self, [](Popup_ChangeNickname& asked) {
                                                       asked.Hide();
                                                       NavigationConnector::Refresh();
                                                     }});
       }});
}

void OnOption(Popup_Option& popup, const PopupEventDataPtr&, PopupEventType type) {
  auto& setting = *Tandrel::GameManager::Instance().gameSetting;
  auto& sound = SoundManager::Instance();
  switch (type) {
    case PopupEventType::NickNameChange:
      return AskForName();
    case PopupEventType::UserIdCopy:
      GameSetting::CopyUserID();
      ToastMessageConnector::Message(StringUtil::GetString("option_copied"));
      return;
    case PopupEventType::SaveData:
      GameSetting::SaveNow().Forget();
      return;
    case PopupEventType::BGMMute:
      sound.SetBgmMute(!sound.IsBgmMuted());
      break;
    case PopupEventType::SFXMute:
      sound.SetSfxMute(!sound.IsSfxMuted());
      break;
    case PopupEventType::ShakeCamera:
      setting.SetShake(!setting.isShakeOn);
      break;
    case PopupEventType::DamageOn:
      setting.SetDamage(!setting.isDamageOn);
      break;
    case PopupEventType::SleepMode:
      setting.SetSleepMode(!setting.canSleepMode);
      break;
    default:
      break;
  }
  popup.Refresh();
}

void OptionPopupOpen(const NavigationEvent&) {
  const auto popup = PopupConnector::Show<Popup_Option>();
  if (!popup) return;
  popup->SetEvent({popup.Get(), OnOption});
  NavigationConnector::HideWhile(*popup);
}

void ProfilePopupOpen(const NavigationEvent&) {
  const auto popup = PopupConnector::Show<Popup_ProfileInfo>();
  if (!popup) return;
  popup->SetEvent(
      {popup.Get(), [](Popup_ProfileInfo& self, const PopupEventDataPtr& data, PopupEventType) {
         const auto& chosen = static_cast<const ProfilePopupData&>(*data);
         if (!chosen.icon.empty())
           InventoryModel::SetEquipItem(chosen.icon, EquippedType::ProfileIcon);
         if (!chosen.frame.empty())
           InventoryModel::SetEquipItem(chosen.frame, EquippedType::ProfileFrame);
         self.Hide();
         NavigationConnector::Refresh();
       }});
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::OptionPopupOpen, OptionPopupOpen)
ANSWERS(NavigationEvent, NavigationEventType::ProfilePopupOpen, ProfilePopupOpen)
