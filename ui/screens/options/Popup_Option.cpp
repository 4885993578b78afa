#include "ui/screens/options/Popup_Option.h"

#include <array>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/TextValue.h"
#include "engine/system/Device.h"
#include "engine/text/Text.h"
#include "engine/ui/InputField.h"
#include "framework/saved/UserInfoString.h"
#include "framework/sound/SoundManager.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedMain.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"
#include "game/settings/GameSetting.h"
#include "liveops/ads/AdModel.h"

COMPONENT(Popup_Option)
COMPONENT(UI_OptionButtonSet)

namespace {

// What each switch raises, in their order.
constexpr std::array switchEvents{PopupEventType::BGMMute, PopupEventType::SFXMute,
                                  PopupEventType::ShakeCamera, PopupEventType::DamageOn,
                                  PopupEventType::SleepMode};

}  // namespace

void UI_OptionButtonSet::OnCreate() { label->SetKey(labelKey); }

void UI_OptionButtonSet::SetOn(bool isOn) {
  onButton->SetActive(isOn);
  offButton->SetActive(!isOn);
}

void Popup_Option::OnCreate() {
  for (size_t order = 0; order < items.size(); ++order)
    items[order]->onEvent = {this,
                             [order](Popup_Option& self) { self.Raise(switchEvents.at(order)); }};
}

BasePopup& Popup_Option::_Show() {
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_Option::_Refresh() {
  const auto& setting = *Tandrel::GameManager::Instance().gameSetting;
  nickName->SetText(SavedMain::Instance().userName->Value());
  const std::string id = SavedMain::Instance().userId->Value();
  userID->SetText(id);
  idRow->SetActive(!id.empty());
  version->SetText(GameSetting::GetVersionString() + (SystemManager::isDevBuild() ? "_dev" : ""));
  linkBtn->SetActive(FirebaseManager::Instance().isGuest);
  couponPanel->SetActive(HasCoupons());
  loungeBtn->SetActive(setting.HasLounge());
  supportBtn->SetActive(setting.HasSupport());
  gdprBtn->SetActive(!SystemManager::isOneStore() && AdModel::HasPrivacyOptions());
  deleteBtn->SetActive(!id.empty());
  const auto& sound = SoundManager::Instance();
  const std::array isOn{!sound.IsBgmMuted(), !sound.IsSfxMuted(), setting.isShakeOn,
                        setting.isDamageOn, setting.canSleepMode};
  for (size_t order = 0; order < items.size(); ++order) items[order]->SetOn(isOn.at(order));
  return *this;
}

bool Popup_Option::HasCoupons() {
  const std::string checked = FirebaseManager::Instance().GetRemoteConfig("Commercial_Version");
  return !SystemManager::isApple() || checked != Device::AppVersion();
}

void Popup_Option::OnClickCoupon() {
  if (Trim(coupon->GetText()).empty()) return coupon->BeginTyping();
  Raise(PopupEventType::Coupon, coupon->GetText());
}
