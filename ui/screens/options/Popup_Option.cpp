#include "ui/screens/options/Popup_Option.h"

#include <array>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoString.h"
#include "framework/sound/SoundManager.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/settings/GameSetting.h"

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
  nickName->SetText(UserInfoModel::Instance().userName->Value());
  userID->SetText(UserInfoModel::Instance().userId->Value());
  idRow->SetActive(!UserInfoModel::Instance().userId->Value().empty());
  version->SetText(GameSetting::GetVersionString());
  const auto& sound = SoundManager::Instance();
  const std::array isOn{!sound.IsBgmMuted(), !sound.IsSfxMuted(), setting.isShakeOn,
                        setting.isDamageOn, setting.canSleepMode};
  for (size_t order = 0; order < items.size(); ++order) items[order]->SetOn(isOn.at(order));
  return *this;
}
