#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <set>

#include "battle/drops/UI_DropItem.h"
#include "battle/dungeons/DungeonModel.h"
#include "battle/hits/ActionInfo.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundTrack.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/QuestInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "liveops/ads/AdModel.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/Navigation.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/screens/ads/AdCast.h"
#include "ui/screens/ads/Popup_HouseAd.h"

namespace {

class HouseAds : public testing::Test {
 protected:
  HouseAds() {
    NewPlayer::SkipNews(screen);
    Everything::Open();
    screen.Run(1);
    PopupConnector::HideAll();
    screen.Run(0.5);
    RequirementItemSO::Get(E_Requirement::WatchingADCount)->OnValueChange +=
        [this](RequirementItemSO&) { ++watched; };
  }

  void Tap(const std::string& name) {
    screen.Tap(name);
    screen.Run(0.6);
  }
  // To its end.
  void Watch() {
    ASSERT_TRUE(screen.IsShown("Popup_HouseAd"));
    screen.Run(5);
    Tap("Popup_HouseAd/claim");
  }
  // What a plain blow does.
  static double Blow() {
    ActionInfo hit(nullptr, 0, 1, "");
    hit.SetAttackDamageMultiplier(false, false, false);
    hit.SetHeroStats(false);
    hit.CriticalRate = 0;
    return hit.FinalDamage() * hit.AttackMultiple;
  }

  SavedGame game{"FieldTest"};
  Driver& screen = game.Screen();
  // What quests count.
  int watched = 0;
};

TEST_F(HouseAds, PayOnceOrNotAtAllHoweverTheyEnd) {
  struct Ending {
    const char* how;
    std::function<void()> end;
  };
  const Ending endings[] = {
      {"the cross", [&] { screen.Tap("Popup_HouseAd/close"); }},
      {"the back key", [&] { screen.PressBack(); }},
      {"everything is closed", [] { PopupConnector::HideAll(); }},
      {"another scene", [] { Scenes::Load("FieldTest"); }},
  };
  for (const auto& [how, end] : endings)
    for (const bool isSeen : {false, true}) {
      SCOPED_TRACE(std::string(how) + (isSeen ? ", seen" : ", too early"));
      int paid = 0, failed = 0;
      AdModel::Show(
          AdvertisementOriginType::Store, [&] { ++paid; }, [&] { ++failed; });
      screen.Run(0.5);
      ASSERT_TRUE(screen.IsShown("Popup_HouseAd"));
      EXPECT_EQ(Time::Scale(), 0);
      screen.Run(isSeen ? 7 : 4);
      EXPECT_EQ(paid + failed, 0) << "it is still there";
      end();
      screen.Run(1);
      EXPECT_EQ(paid, isSeen);
      EXPECT_EQ(failed, !isSeen);
      EXPECT_EQ(Time::Scale(), 1);
      NewPlayer::SkipNews(screen);
    }
}

TEST_F(HouseAds, PayForADailyQuestWithASound) {
  const auto quest = QuestModel::GetDailyInfo("Daily_Gift");
  quest->SetValue(quest->goal);
  Tandrel::QuestSystemSO::Instance()->OnClickDailyQuestCompleteBtn(quest->name, {});
  screen.Run(0.5);
  const SoundTrack track;
  Watch();
  EXPECT_EQ(quest->state, Orvik::QuestState::rewardTaken);
  EXPECT_TRUE(std::ranges::any_of(
      track.Sounds(), [](const auto& one) { return one.clip->Name() == "Sfx_Fast_Reward"; }));
}

TEST_F(HouseAds, PayForTheDayOnWhichTheyBeganAndLeaveTheNextOneItsReward) {
  const auto quest = QuestModel::GetDailyInfo("Daily_Gift");
  const auto tickets = [] { return CurrencyModel::GetCount(CurrencyType::SkillGachaTicket); };
  const int64_t before = tickets();
  quest->SetValue(quest->goal);
  NavigationEvent(nullptr, NavigationEventType::DailyPopupOpen, nullptr);
  screen.Run(0.5);
  Tap("receiveAll");
  Tap("0/button");
  screen.Frame(24 * 3600);
  screen.Run(6);
  EXPECT_EQ(quest->state, Orvik::QuestState::inProgress);
  quest->SetValue(quest->goal);
  screen.Tap("Popup_HouseAd/claim");
  EXPECT_TRUE(screen.RunUntil([] { return !!Scenes::FindActive<UI_DropItem>(); }, 1));
  const int64_t reward = tickets() - before;
  EXPECT_GT(reward, 0);
  EXPECT_EQ(quest->state, Orvik::QuestState::completed);

  QuestModel::DailyQuestComplete(quest->name, {});
  screen.Run(0.5);
  Watch();
  EXPECT_EQ(tickets(), before + 2 * reward);
  EXPECT_EQ(quest->state, Orvik::QuestState::rewardTaken);
}

TEST_F(HouseAds, AreHeldByManyDifferentStars) {
  std::set<std::string> seen;
  std::string last;
  for (int i = 0; i < 30; ++i) {
    const AdStar star = AdCast::Next();
    EXPECT_NE(star.title, last);
    EXPECT_FALSE(star.line.empty());
    seen.insert(last = star.title);
  }
  EXPECT_GE(seen.size(), 6u);
}

TEST_F(HouseAds, TakePlaceInAnyChapterThatIsOpen) {
  RequirementSystemSO::Instance()->levelMaxEtcMap["LastChapter"] = 2;
  std::set<std::string> seen;
  for (int i = 0; i < 20; ++i) {
    const auto ad = PopupConnector::Show<Popup_HouseAd>();
    ad->Play({});
    seen.insert(ad->place->sprite->Name());
    PopupConnector::HideAll();
  }
  EXPECT_EQ(seen, (std::set<std::string>{"Map1", "Map2"}));
}

TEST_F(HouseAds, MakeHimHitHarderInTheFightThatWaitsForThem) {
  StageModel::GoDungeon(DungeonType::Normal, 1);
  ASSERT_TRUE(screen.RunUntil([] { return Tandrel::GameManager::Instance().CanUpdate(); }, 20));
  const double before = Blow();
  Tap("ADBuffPanel");
  Tap("Popup_BuffAD/items[0]/offButton");
  const double moment = Time::Game();
  Watch();
  EXPECT_NEAR(Blow(), before * 1.25, before * 1e-6);
  EXPECT_LT(Time::Game() - moment, 1);
  EXPECT_TRUE(screen.IsShown("Popup_BuffAD/items[0]/remainTime"));
  EXPECT_FALSE(screen.IsShown("Popup_BuffAD/items[1]/remainTime"));
  screen.PressBack();
  screen.Run(0.5);
  EXPECT_TRUE(screen.IsShown("ADBuffPanel/onIcons[0]"));
  EXPECT_FALSE(screen.IsShown("ADBuffPanel/onIcons[1]"));
  EXPECT_TRUE(screen.IsShown("BattlePower/power")) << "the banner tells what it brought";
  EXPECT_EQ(watched, 1);
}

TEST_F(HouseAds, ShowOnTheHerosPageFromBeginningToEnd) {
  Tap("tabPanel/tabs[0]");
  const auto power = [&] { return screen.Label("Page_Veldan_Info/power"); };
  const std::string before = power();
  NavigationEvent(nullptr, NavigationEventType::BuffADPopupOpen, nullptr);
  screen.Run(0.5);
  Tap("Popup_BuffAD/items[0]/offButton");
  Watch();
  EXPECT_NE(power(), before);
  DateTimeUtil::SetServerTime(AdvertisementSystem::Instance()->GetBuffEndTime("AdBuff1"));
  screen.Run(2);
  EXPECT_EQ(power(), before);
}

TEST_F(HouseAds, PayInEveryScreenThatOffersOne) {
  const auto open = [](NavigationEventType type) { NavigationEvent(nullptr, type, nullptr); };
  const auto takeTickets = [](DungeonType dungeon) {
    const auto ticket = DungeonModel::GetTicketType(dungeon);
    CurrencyModel::Add(ticket, -CurrencyModel::GetCount(ticket), "test");
  };
  struct Offer {
    const char* name;
    std::function<void()> ask;
  };
  const Offer offers[] = {
      {"the tree that grows",
       [&] {
         auto& tree = *SavedGame::State().worldTree;
         tree.value = 3;
         tree.targetLevel = 4;
         tree.updateDate = (DateTimeUtil::Now() + Duration::OfHours(5)).UtcTicks();
         Tap("WorldTree");
         Tap("Popup_WorldTree/adButton");
       }},
      {"a draw",
       [&] {
         Tap("tabPanel/tabs[4]");
         Tap("Page_Store_Gacha/items[0]/adButton");
         Tap("Popup_GachaAD/buttonSet");
       }},
      {"goods of the day",
       [&] {
         Tap("Page_Store/tabs[2]");
         Tap("daily_skillgacha/price");
       }},
      {"a ticket, in the list",
       [&] {
         takeTickets(DungeonType::Ruby);
         Tap("tabPanel/tabs[3]");
         Tap("Page_Adventure/items[0]/adBubble");
       }},
      {"a ticket, in its popup",
       [&] {
         takeTickets(DungeonType::Equipment);
         Tap("Page_Adventure/items[3]");
         Tap("Popup_Dungeon/adBubble");
       }},
      {"what he earned at home",
       [&] {
         open(NavigationEventType::AfkRewardPopupOpen);
         screen.Run(0.5);
         Tap("btnAd");
         Tap("bonusConfirm");
       }},
      {"a quest of the day",
       [&] {
         RequirementItemSO::Get(E_Requirement::DailyQuestClearCount)->LogValue(3);
         open(NavigationEventType::DailyPopupOpen);
         screen.Run(0.5);
         Tap("receiveAll");
         Tap("0/button");
       }},
  };
  for (const auto& [name, ask] : offers) {
    SCOPED_TRACE(name);
    const int before = watched;
    ask();
    Watch();
    EXPECT_EQ(watched, before + 1);
    PopupConnector::HideAll();
    screen.Run(0.5);
  }
}

TEST_F(HouseAds, AreOfferedToNobodyWhoHasBoughtThemOff) {
  FindOrAddRecord(SavedGame::State().purchaseInfos, "special_adremove")->value = 1;
  for (const DungeonType type : {DungeonType::Ruby, DungeonType::Equipment}) {
    const auto ticket = DungeonModel::GetTicketType(type);
    CurrencyModel::Add(ticket, -CurrencyModel::GetCount(ticket), "test");
  }
  const auto expectNone = [&] {
    screen.Run(0.5);
    for (const auto& text : Scenes::FindAllActive<Text>())
      EXPECT_EQ(text->GetText().find("tickets#Ad"), std::string::npos)
          << text->Owner().Name() << ": " << text->GetText();
  };
  for (const NavigationEventType type :
       {NavigationEventType::AfkRewardPopupOpen, NavigationEventType::BuffADPopupOpen,
        NavigationEventType::DailyPopupOpen}) {
    SCOPED_TRACE(EnumName(type));
    NavigationEvent(nullptr, type, nullptr);
    expectNone();
    PopupConnector::HideAll();
  }
  for (const char* tap : {"tabPanel/tabs[3]", "Page_Adventure/items[3]"}) {
    SCOPED_TRACE(tap);
    Tap(tap);
    expectNone();
  }
  PopupConnector::HideAll();
  for (const char* tap : {"tabPanel/tabs[4]", "Page_Store_Gacha/items[0]/adButton"}) {
    SCOPED_TRACE(tap);
    Tap(tap);
    expectNone();
  }
}

TEST_F(HouseAds, AreNotCoveredByWhatWasSaidBefore) {
  NavigationEvent(nullptr, NavigationEventType::BuffADPopupOpen, nullptr);
  screen.Run(0.5);
  EXPECT_TRUE(screen.IsShown("Popup_BuffAD/duration"));
  ToastMessageConnector::Message("Hello");
  Tap("Popup_BuffAD/items[0]/offButton");
  EXPECT_TRUE(screen.IsShown("textToast"));
  screen.Run(2);
  ASSERT_TRUE(screen.IsShown("Popup_HouseAd"));
  EXPECT_FALSE(screen.IsShown("textToast"));
  Watch();

  // Bought for ever, they last for no time that could be told.
  FindOrAddRecord(SavedGame::State().purchaseInfos, "apecial_adbuff")->value = 1;
  screen.Run(1.1);
  EXPECT_FALSE(screen.IsShown("Popup_BuffAD/duration"));
}

class AdPanels : public ScreenTest {};

TEST_F(AdPanels, LeadToTheBuffsAndMakeWayOnceAdsAreGone) {
  BeginGame();
  Make<Navigation>(R"(<Navigation anchor="fill">
      <Use template="ADRemove" id="ADRemove" anchor="top"/>
      <AdvantagePanel id="panels"/>
      <BuffADPanel id="panels"><Button name="plain" sprite="hud_round" width="112" height="112" onClick="OnClick"/></BuffADPanel>
    </Navigation>)");
  game.Frame();
  game.Tap("plain");
  EXPECT_TRUE(game.IsShown("Popup_BuffAD"));
  PopupConnector::HideAll();
  EXPECT_TRUE(game.IsShown("ADRemove"));
  FindOrAddRecord(SavedGame::State().purchaseInfos, "special_adskip")->value = 1;
  NavigationConnector::Refresh();
  EXPECT_FALSE(game.IsShown("ADRemove"));
}

}  // namespace
