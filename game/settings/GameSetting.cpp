#include "game/settings/GameSetting.h"

#include <cctype>
#include <cstring>
#include <memory>

#include "engine/Engine.h"
#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/TextValue.h"
#include "engine/core/Wait.h"
#include "engine/system/Device.h"
#include "engine/system/Preferences.h"
#include "engine/text/Utf8.h"
#include "framework/saved/UserInfoInt.h"
#include "framework/saved/UserInfoString.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameConfig.h"
#include "game/save/UserInfoModel.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"
#include "game/text/StringUtil.h"
#include "tables/common/DB_DataCommon.h"
#include "tables/items/CurrencyType.h"

DATA_ASSET(GameSetting)

using Tandrel::StringUtil;

namespace {

void TellOfFailure() {
  LoadingManager::Instance().Hide();
  ToastMessageConnector::Tell("common_network_msg_fail");
}

// Everything but letters, digits and "-_.~" as "%20".
std::string EscapeForUrl(std::string_view text) {
  constexpr const char* digits = "0123456789ABCDEF";
  std::string escaped;
  for (const unsigned char letter : text) {
    if (letter < 0x80 && (std::isalnum(letter) || std::strchr("-_.~", letter)))
      escaped += static_cast<char>(letter);
    else
      escaped.append({'%', digits[letter >> 4], digits[letter & 15]});
  }
  return escaped;
}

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
  if (const char* fault = FaultOfName(newName)) return ToastMessageConnector::Tell(fault);
  if (!CurrencyModel::IsPurchasable(CurrencyType::Ruby, GetNickNamePrice()))
    return CurrencyModel::ToastForCurrencyLack();
  LoadingManager::Instance().Show(false);
  const auto hasFailed = std::make_shared<bool>(false);
  const auto apply = [newName, onComplete, hasFailed](const FResult_CheckNickname& reply) {
    // He has been told so, and may have paid for another try.
    if (*hasFailed) return;
    LoadingManager::Instance().Hide();
    if (!reply.canApply()) {
      Answers<NameRefused>::Ask({});
      return;
    }
    const int price = GetNickNamePrice();
    if (price > 0 && !CurrencyModel::Spend(CurrencyType::Ruby, price, "User_NicknameChange", true))
      return;
    auto& player = UserInfoModel::Instance();
    player.userName->Set(newName, "");
    player.userNameChangeCount->Add(1, "UserName Change");
    FirebaseManager::Instance().SetNicknameInServer(newName);
    player.SaveAll();
    onComplete();
  };
  FirebaseManager::Instance().fun_checkNickname(newName, apply, [hasFailed] {
    *hasFailed = true;
    TellOfFailure();
  });
}

void GameSetting::CopyUserID() { Device::SetClipboard(UserInfoModel::Instance().userId->Value()); }

Task<> GameSetting::SaveNow() {
  UserInfoModel::Instance().SaveAll();
  const bool isSaved = co_await UserInfoModel::Instance().WhenSaved();
  const bool isFull = UserInfoModel::Instance().GetSaveFault() == SaveFault::Device;
  ToastMessageConnector::Tell(isSaved  ? "toast_save_data"
                              : isFull ? "save_full"
                                       : "common_network_msg_fail");
}

void GameSetting::UseCoupon(const std::string& coupon) {
  if (isClick || Trim(coupon).empty()) return;
  isClick = true;
  LoadingManager::Instance().Show(false);
  FirebaseManager::Instance().fun_useCoupon(
      coupon,
      {this,
       [](GameSetting& self, const FResult_UseCoupon& reply) {
         self.isClick = false;
         LoadingManager::Instance().Hide();
         const std::string message = reply.Message();
         ToastMessageConnector::Tell(message.empty() ? "common_network_msg_fail" : message.c_str());
       }},
      {this, [](GameSetting& self) {
         self.isClick = false;
         TellOfFailure();
       }});
}

void GameSetting::DeleteAccount() {
  LoadingManager::Instance().Show(false);
  FirebaseManager::Instance().fun_unregisterUser(
      [](const FResult_UnregisterUser& reply) {
        if (!reply.IsDeleteSuccess()) return TellOfFailure();
        EndDeleted().Forget();
      },
      &TellOfFailure);
}

// Only what the server has deleted is forgotten here as well.
Task<> GameSetting::EndDeleted() {
  constexpr double secondsToRead = 2;
  UserInfoModel::Instance().Erase();
  Preferences::DeleteAll();
  FirebaseManager::Instance().Logout();
  LoadingManager::Instance().Hide();
  ToastMessageConnector::Tell("account_deleted");
  co_await DelayReal(secondsToRead);
  Engine::Quit();
}

bool GameSetting::IsKorean() {
  const auto config = GameConfig::Instance();
  return Device::Language() == SystemLanguage::Korean && !(config && config->checkEng);
}

void GameSetting::OpenTerms(bool isService) const {
  const std::string& page = isService ? (IsKorean() ? termsKorean : termsEnglish)
                                      : (IsKorean() ? privacyKorean : privacyEnglish);
  if (page.empty())
    Answers<TermsWanted>::Ask({isService});
  else
    Device::OpenLink(page);
}

void GameSetting::OnClickGameLounge() const { Device::OpenLink(Lounge()); }

void GameSetting::ContactAdmin() const {
  const auto& server = FirebaseManager::Instance();
  const std::string line = "________\n";
  const std::string text =
      StringUtil::GetString("cs_mail_desc_msg") + ".\n\n\n\n" + line +
      "Game Version : " + server.GetVersionString() + "\n" + "User ID : " + server.GetUserId() +
      "\n" + "Server : " + server.NowServerName() + "\n" + "Device Model : " + Device::Model() +
      "\n" + "Device OS : " + Device::OperatingSystem() + "\n" +
      "Device Id : " + server.deviceId() + "\n" + line;
  Device::OpenLink("mailto:" + supportMail +
                   "?subject=" + EscapeForUrl(StringUtil::GetString("cs_mail_desc_title")) +
                   "&body=" + EscapeForUrl(text));
}

bool GameSetting::OpenStore() const {
  const std::string& page = SystemManager::isApple()      ? appleStore
                            : SystemManager::isOneStore() ? oneStore
                                                          : store;
  return !page.empty() && Device::OpenLink(page);
}

std::string GameSetting::GetVersionString() {
  return StringUtil::GetString("setting_desc_version", Device::AppVersion());
}
