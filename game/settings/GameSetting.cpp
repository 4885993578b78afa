#include "game/settings/GameSetting.h"

#include <cctype>

#include "engine/content/ContentType.h"
#include "engine/system/Device.h"
#include "engine/system/Preferences.h"
#include "engine/text/Utf8.h"
#include "framework/saved/UserInfoInt.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/StringUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/save/UserInfoModel.h"
#include "game/server/FirebaseManager.h"
#include "tables/common/DB_DataCommon.h"
#include "ui/kit/toast/ToastMessageConnector.h"

DATA_ASSET(GameSetting)

using Tandrel::StringUtil;

namespace {

void TellPlayer(const char* key) { ToastMessageConnector::Message(StringUtil::GetString(key)); }

// What is wrong with a name, as the key of a text; null when nothing is. Hangul is wider than
// Latin.
const char* FaultOfName(const std::string& name) {
  int latin = 0, hangul = 0, others = 0;
  for (std::string_view left = name; !left.empty();) {
    const char32_t letter = TakeLetter(left);
    if (letter < 0x80 && std::isalnum(static_cast<int>(letter)))
      ++latin;
    else if (letter >= 0xAC00 && letter <= 0xD7A3)
      ++hangul;
    else
      ++others;
  }
  if (latin + hangul < 2) return "toast_nickname_longorshort";
  if (others > 0) return "toast_nickname_wrong_text";
  const bool isLong = hangul > 0 ? 2 * latin + 3 * hangul >= 25 : 2 * latin >= 29;
  return isLong ? "toast_nickname_longorshort" : nullptr;
}

}  // namespace

void GameSetting::OnLoad() {
  isShakeOn = Preferences::GetInt("isShakeOn", 1) == 1;
  isDamageOn = Preferences::GetInt("isDamageOn", 1) == 1;
  canSleepMode = Preferences::GetInt("canSleepMode", 1) == 1;
}

void GameSetting::SetShake(bool isOn) { Preferences::SetInt("isShakeOn", isShakeOn = isOn); }
void GameSetting::SetDamage(bool isOn) { Preferences::SetInt("isDamageOn", isDamageOn = isOn); }
void GameSetting::SetSleepMode(bool isOn) {
  Preferences::SetInt("canSleepMode", canSleepMode = isOn);
}

int GameSetting::GetNickNamePrice() {
  const bool isFirst = UserInfoModel::Instance().userNameChangeCount->value < 1;
  return isFirst ? 0 : static_cast<int>(DB_DataCommon::GetEntity("NicknameChangeRuby")->value());
}

void GameSetting::SetNickName(const std::string& newName, Callback<void()> onComplete) {
  if (const char* fault = FaultOfName(newName)) return TellPlayer(fault);
  if (!CurrencyModel::IsPurchasable(CurrencyType::Ruby, GetNickNamePrice()))
    return CurrencyModel::ToastForCurrencyLack();
  FirebaseManager::Instance().fun_checkNickname(newName, [newName, onComplete](bool canApply) {
    if (!canApply) return TellPlayer("popup_desc_wrong_nickname");
    const int price = GetNickNamePrice();
    if (price > 0 && !CurrencyModel::Spend(CurrencyType::Ruby, price, "User_NicknameChange", true))
      return;
    auto& player = UserInfoModel::Instance();
    player.userName->Set(newName, "");
    player.userNameChangeCount->Add(1, "UserName Change");
    FirebaseManager::Instance().SetNicknameInServer(newName);
    player.SaveAll();
    onComplete();
  });
}

void GameSetting::CopyUserID() { Device::SetClipboard(UserInfoModel::Instance().userId->Value()); }

void GameSetting::SaveNow() {
  UserInfoModel::Instance().SaveAll();
  TellPlayer("toast_save_data");
}

std::string GameSetting::GetVersionString() {
  return StringUtil::GetString("setting_desc_version", Device::AppVersion());
}
