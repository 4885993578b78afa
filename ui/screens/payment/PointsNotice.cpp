#include "ui/screens/payment/PointsNotice.h"

#include <string>

#include "engine/system/Device.h"
#include "engine/system/Preferences.h"
#include "game/fronts/PopupConnector.h"
#include "game/text/StringUtil.h"
#include "ui/kit/standard/Popup_Alert.h"

namespace {

// A line for each package.
std::string TakePackages() {
  constexpr struct {
    const char *counter, *korean, *other;
  } packages[] = {
      {"veldan_specialpack_point_1", "Play Points [특수 소환 패키지] 상품을 구입하였습니다.",
       "The Play Points [Special Summon Package] has been purchased."},
      {"veldan_specialpack_point_2", "Play Points [특수 업그레이드 패키지] 상품을 구입하였습니다.",
       "The Play Points [Special Upgrade Package] has been purchased."},
      {"veldan_specialpack_point_3", "Play Points [특수 성장 패키지] 상품을 구입하였습니다.",
       "The Play Points [Special Growth Package] has been purchased."},
  };
  const bool isKorean = Device::Language() == SystemLanguage::Korean;
  std::string lines;
  for (const auto& package : packages) {
    if (Preferences::GetInt(package.counter) <= 0) continue;
    Preferences::SetInt(package.counter, 0);
    if (!lines.empty()) lines += "\n";
    lines += isKorean ? package.korean : package.other;
  }
  return lines;
}

}  // namespace

bool PointsNotice::Show() {
  const std::string packages = TakePackages();
  if (packages.empty()) return false;
  if (const auto popup = PopupConnector::Show<Popup_Alert>())
    popup->SetButtonType(ButtonType::Blue)
        .SetText(Tandrel::StringUtil::GetString("title_reward_get"), packages);
  return true;
}
