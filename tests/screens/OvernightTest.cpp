#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "battle/dungeons/DungeonModel.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Sprite.h"
#include "engine/text/MarkedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/QuestInfo.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoDailyQuest.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoResearch.h"
#include "game/save/records/UserInfoStage.h"
#include "game/stats/StatusConnector.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/events/GameEventSystem.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/store/StoreModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/offline/AfkModel.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/items/CurrencyType.h"
#include "tables/store/DB_StoreSurprise.h"
#include "tables/store/DB_StoreView.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "tests/screens/Reading.h"
#include "tests/screens/Screens.h"

namespace {

// --- What a player can see ---

// Farms and counters work on while he looks, and the day's gift comes by itself.
bool IsAlwaysNew(const std::string& path) {
  constexpr std::string_view places[] = {"FieldProduct",          "Popup_Storage", "Currency",
                                         "OfflineReward",         "FlyingIcons",   "ToastMessage",
                                         "Popup_Event_Attendance"};
  return std::ranges::any_of(places, [&](auto place) { return path.find(place) != path.npos; });
}

std::string WithoutTimes(const std::string& text) {
  static const std::regex time(R"(\d+(:\d\d)+|\d+(?=(d|h|m|s)\b))");
  return std::regex_replace(text, time, "#");
}

std::vector<std::string> Look() {
  std::vector<std::string> seen;
  const auto see = [&](const Component& component, const std::string& what) {
    const SceneObject& object = component.Owner();
    const std::string path = PathOf(object);
    if (object.Alpha() > 0.1f && !IsAlwaysNew(path)) seen.push_back(path + ": " + what);
  };
  for (const auto& text : Scenes::FindAllActive<Text>())
    if (const std::string words = MarkedText(text->GetText()).Plain(); !words.empty())
      see(*text, WithoutTimes(words));
  for (const auto& image : Scenes::FindAllActive<Image>())
    if (image->IsVisible() && image->sprite) see(*image, image->sprite->Name());
  std::ranges::sort(seen);
  return seen;
}

std::string Differences(const std::vector<std::string>& open,
                        const std::vector<std::string>& anew) {
  std::vector<std::string> stale, missing;
  std::ranges::set_difference(open, anew, std::back_inserter(stale));
  std::ranges::set_difference(anew, open, std::back_inserter(missing));
  std::string text;
  for (const std::string& line : stale) text += "\n- " + line;
  for (const std::string& line : missing) text += "\n+ " + line;
  return text;
}

// --- A day on which he has done all that he can ---

constexpr const char* reason = "Overnight";
constexpr int often = 99;
constexpr GachaType draws[] = {GachaType::GachaEquipment, GachaType::GachaAccessory,
                               GachaType::GachaSpiritStone, GachaType::GachaSkill};

void BuyAll() {
  auto& bought = UserInfoModel::Instance().purchaseInfos;
  for (const auto& [name, shelf] : EnumMembers<CategoryType>())
    for (const auto& product : StoreModel::GetList(shelf))
      if (const int limit = StoreModel::GetLimitCount(product->name()); limit > 0)
        FindOrAddRecord(bought, product->name())->Set(DateTimeUtil::Now(), limit, reason);
}

void FightAll() {
  for (const auto& dungeon : DungeonModel::GetList()) {
    const auto played = DungeonModel::GetMyStageInfo(dungeon->type());
    played->SetLastPlayDate(DateTimeUtil::Now(), reason);
    played->todayPlayCount = played->todayAdCount = often;
    played->lastAdDate = DateTimeUtil::NowTicks();
    if (dungeon->ticket() == "NONE") continue;
    const CurrencyType ticket = DungeonModel::GetTicketType(dungeon->type());
    CurrencyModel::Add(ticket, -CurrencyModel::GetCount(ticket), reason);
  }
}

void WatchAll() {
  for (const auto type : draws) {
    const auto info = GachaModel::GetInfo(type);
    info->todayAdCount = often;
    info->SetLastAdDate(DateTimeUtil::Now() - Duration::OfHours(2));
  }
  FindOrAddRecord(UserInfoModel::Instance().advertisementInfos, AfkModel::AD_ID)
      ->Set(DateTimeUtil::Now() - Duration::OfHours(2), often, reason);
}

void ClaimAll() {
  for (const auto& quest : QuestModel::GetDailyInfoList()) {
    quest->state = Orvik::QuestState::rewardTaken;
    quest->Save();
  }
  for (const auto& event : Tandrel::GameManager::Instance().gameEventSystem->GetInfoList())
    event->GetReward();
  for (MissionEvent* event : std::initializer_list<MissionEvent*>{
           GameEventModel::GetMissionShopInfo(), GameEventModel::GetRushInfo()}) {
    if (!event || !event->isOn()) continue;
    for (const auto& quest : event->questInfos()) {
      quest->state = Orvik::QuestState::rewardTaken;
      quest->userInfoDailyQuest->state = static_cast<int>(quest->state);
    }
    for (const auto& item : event->GetGoods())
      GameEventModel::GetPurchaseInfo(item.name)->Set(DateTimeUtil::Now(),
                                                      static_cast<int>(item.limit), reason);
  }
  auto& market = *UserInfoModel::Instance().market;
  market.purchasedItemList = market.itemList;
  market.refreshTodayCount = often;
}

void DoAll(Date) { BuyAll(), FightAll(), WatchAll(), ClaimAll(); }

// --- What runs for a time ---

void EndAllAt(Date end) {
  auto& player = UserInfoModel::Instance();
  for (const char* study : {"Research1", "Research2"}) {
    ResearchModel::GetResearch(study)->value = 0;
    ResearchModel::StartResearch(study);
    ResearchModel::GetResearch(study)->updateDate = end.UtcTicks();
  }
  ResearchModel::Set();
  for (const auto type : draws) {
    const auto info = GachaModel::GetInfo(type);
    info->todayAdCount = 0;
    info->SetLastAdDate(end - Duration::OfSeconds(GachaModel::GetAdCoolTime(type)));
  }
  const auto endAd = [&](std::string_view ad, Duration pause) {
    FindOrAddRecord(player.advertisementInfos, ad)->Set(end - pause, 1, reason);
  };
  endAd(AfkModel::AD_ID, Duration::OfMinutes(AfkModel::Instance()->adCooltime()));
  for (const char* buff : {"AdBuff1", "AdBuff2", "AdBuff3"}) endAd(buff, {});
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::advertisement);
  for (const auto& offer : StoreModel::GetSurpriseList()) {
    StoreModel::SurpriseAdd(offer->name());
    StoreModel::GetSurpriseInfo(offer->name())->Set(end, 0, reason);
    FindOrAddRecord(player.purchaseInfos, offer->name())->value = 0;
  }
  BottomConnector::RefreshAlarm();
}

// Fights, draws and purchases differ each time, and the showroom is the builders'.
bool ComesOfAnAct(const ScreenVisit& visit) {
  constexpr std::string_view acts[] = {"load ", "tap ", "GachaT", "BuyIAP", "show "};
  return std::ranges::any_of(
      acts, [&](auto act) { return std::string_view(visit.steps).find(act) != act.npos; });
}

struct Turn {
  const char* name;
  // Each of them later than the last, for clocks never go back.
  Date (*next)(int number);
  void (*prepare)(Date turn);
};

Date Month(int number) {
  return Date(2027 + number / 12, number % 12 + 1, 1, 0, 0, 0, DateTimeUtil::koreanOffset);
}
// With it one of the shops and one of the rushes end, and others begin.
Date Week(int number) { return Date(2027, 1, 18) + Duration::OfDays(14 * number); }
Date Noon(int number) { return Date(2027, 1, 18, 3, 30) + Duration::OfDays(number); }

constexpr Turn turns[] = {
    {"Month", Month, DoAll}, {"Week", Week, DoAll}, {"InTheMidstOfADay", Noon, EndAllAt}};

class Overnight : public testing::TestWithParam<Turn> {};

// Open when the clock turns, it looks afterwards as when it is opened anew.
TEST_P(Overnight, EveryScreenShowsWhatIsNew) {
  SavedGame game("FieldTest");
  Everything::Give();
  Scenes::Load("FieldTest");
  int number = 0;
  for (const ScreenVisit& visit : AllScreens()) {
    if (ComesOfAnAct(visit)) continue;
    const Date turn = GetParam().next(++number);
    DateTimeUtil::SetServerTime(turn - Duration::OfSeconds(30));
    game.Screen().Play("events");
    game.Run(1.5);
    GetParam().prepare(turn);
    // What is new to him is not at the second look.
    visit.Open(game.Screen());
    visit.Open(game.Screen());
    const bool hadPopup = PopupConnector::IsOpen();
    game.Screen().Frame((turn - DateTimeUtil::Now()).TotalSeconds() + 0.1);
    game.Screen().Run(2.5);
    const auto open = Look();
    // What belongs to an event has closed with it.
    if (hadPopup && !PopupConnector::IsOpen()) continue;
    visit.Open(game.Screen());
    const auto anew = Look();
    EXPECT_EQ(Differences(open, anew), "") << visit.name;
  }
}

INSTANTIATE_TEST_SUITE_P(All, Overnight, testing::ValuesIn(turns),
                         [](const auto& info) { return info.param.name; });

// --- What comes while he looks ---

void SetPurse(int64_t amount) {
  for (const auto& [name, type] : EnumMembers<CurrencyType>())
    if (InventoryModel::Get(type))
      CurrencyModel::Add(type, BigInteger(amount) - CurrencyModel::GetCount(type), reason);
}

// He is paid while one stands open: by mail, by rest, by the fight above.
TEST(Purse, EveryPageKnowsAtOnceWhatItNowPaysFor) {
  constexpr int64_t fortune = 99'999'999;
  SavedGame game("FieldTest");
  Everything::Open();
  Scenes::Load("FieldTest");
  for (const ScreenVisit& visit : AllScreens()) {
    if (!std::string_view(visit.steps).starts_with("page ")) continue;
    for (const int64_t amount : {fortune, int64_t{0}}) {
      SetPurse(fortune - amount);
      visit.Open(game.Screen());
      // What is new to him is not at the second look.
      visit.Open(game.Screen());
      SetPurse(amount);
      game.Run(1.5);
      const auto open = Look();
      visit.Open(game.Screen());
      EXPECT_EQ(Differences(open, Look()), "") << visit.name << " with " << amount;
    }
  }
}

}  // namespace
