#include "ui/kit/showroom/ShowroomPieces.h"

#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/text/StringUtil.h"
#include "tables/items/CurrencyType.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/showroom/Popup_Example.h"
#include "ui/kit/standard/Popup_Alarm.h"
#include "ui/kit/standard/Popup_Alert.h"
#include "ui/kit/standard/Popup_Question.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/kit/text/ChangeText.h"

COMPONENT(ShowroomPieces)

using Tandrel::StringUtil;

void ShowroomPieces::OnStart() {
  prices.at(0)->SetPrice(CurrencyType::Gold, 0);
  prices.at(1)->SetPrice(CurrencyType::Ruby, 300);
  prices.at(2)->SetPrice({{"Gold", BigInteger::Pow10(15)}, {"Dice", 3}});
  change->SetChange("12", "15");
}

void ShowroomPieces::OnClickAlarm() {
  if (const auto popup = PopupConnector::Show<Popup_Alarm>())
    popup->SetTitle("popup_title_game_exit")
        .SetInfo("popup_desc_game_exit")
        .SetButtonConfirm("common_btn_comfirm")
        .SetButtonCancel("common_btn_cancel");
}

void ShowroomPieces::OnClickAlert() {
  if (const auto popup = PopupConnector::Show<Popup_Alert>())
    popup->SetText(StringUtil::GetString("common_popup_title_notify"),
                   StringUtil::GetString("popup_error_desc_fail_server_connnect"));
}

void ShowroomPieces::OnClickQuestion() {
  if (const auto popup = PopupConnector::Show<Popup_Question>())
    popup->SetText(StringUtil::GetString("story_popup_skip_title"),
                   StringUtil::GetString("story_popup_skup_desc"),
                   StringUtil::GetString("story_popup_btn_yes"),
                   StringUtil::GetString("story_popup_btn_no"));
}

void ShowroomPieces::OnClickReward() {
  if (const auto popup = PopupConnector::Show<Popup_Reward>())
    popup->SetInfo(StringUtil::GetString("title_reward_get"),
                   OrderedMap<int64_t>{{"Gold", 1'250'000},
                                       {"Ruby", 300},
                                       {"Dice", 45},
                                       {"Weapon12", 1},
                                       {"Summon_Raven", 2},
                                       {"SpiritStone5", 12},
                                       {"Treasure3", 1}},
                   {});
}

void ShowroomPieces::OnClickExample() {
  if (const auto popup = PopupConnector::Show<Popup_Example>()) {
    std::vector<std::string> items;
    for (int number = 1; number <= 30; ++number) items.push_back(Format("Weapon{0}", number));
    popup->Set(items);
  }
}

void ShowroomPieces::OnClickToast() {
  ToastMessageConnector::Tell("toast_lack_currency");
  ToastMessageConnector::Tell("toast_nickname_longorshort");
}
