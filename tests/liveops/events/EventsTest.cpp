#include <gtest/gtest.h>

#include <map>

#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "engine/system/Device.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/QuestInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameManager.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/FirebaseEventInfoData.h"
#include "game/server/FirebaseManager.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/events/GameEventSystem.h"
#include "liveops/store/StoreModel.h"
#include "server/EventCalendar.h"
#include "tests/game/server/OnlineGame.h"

namespace {

class GameEvents : public testing::Test {
 protected:
  // What the server tells: an event, and its first and last day.
  void Tell(std::initializer_list<std::array<const char*, 3>> events) {
    auto told = std::make_shared<FirebaseEventInfoData>();
    std::vector<FResult_EventItem> list;
    for (const auto& [id, start, end] : events) list.push_back({id, start, end, "", 0});
    told->Set(list);
    FirebaseManager::Instance().eventInfo = told;
    Tandrel::GameManager::Instance().gameEventSystem->RefreshInfo();
  }
  // On that day, at noon in Korea.
  void GoTo(int month, int day, int hour = 3) {
    DateTimeUtil::SetServerTime(Date(2027, month, day, hour));
  }
  static void Defeat(int foes) {
    RequirementItemSO::Get(E_Requirement::MonsterKillCount)->LogValue(foes);
  }
  static int64_t Coins() { return CurrencyModel::GetCount(CurrencyType::MissionShopCoin); }

  Device::Pretend device;
  SavedGame game{"FieldTest"};
};

}  // namespace

TEST(EventCalendars, AlwaysHaveAShopAndARushForEightWeeksInAnyZone) {
  for (const int zone : {-10 * 60, 0, 9 * 60, 14 * 60}) {
    std::map<std::string, std::string> starts;
    for (Date now(2027, 3, 1); now < Date(2027, 4, 26); now = now + Duration::OfHours(1)) {
      int shops = 0, rushes = 0;
      const auto runs = EventCalendar::At(now);
      for (const EventRun& run : runs) {
        const auto at = [&](const std::string& text) {
          return DateTimeUtil::TryConvertTime(text)->At(0) - Duration::OfMinutes(zone);
        };
        const bool isOn = at(run.start) <= now && now < at(run.end);
        shops += isOn && run.id.starts_with("MissionShop");
        rushes += isOn && run.id.starts_with("Rush");
        EXPECT_LE(starts[run.id], run.start);
        starts[run.id] = run.start;
      }
      EXPECT_EQ(runs.size(), 7u);
      EXPECT_EQ(shops, 1) << zone << " " << DateTimeUtil::GetStringForPlainDateTime(now);
      EXPECT_EQ(rushes, 1) << zone << " " << DateTimeUtil::GetStringForPlainDateTime(now);
    }
  }
}

TEST_F(GameEvents, BoardsPayOnceADayAndANewcomersEnds) {
  GoTo(1, 4);
  Tell({{"Event1", "202701010000", "209901010000"}, {"Event2", "202701010000", "209901010000"}});
  for (int day = 4; day < 13; ++day) {
    GoTo(1, day);
    const auto newcomer = GameEventModel::GetAttendanceInfo("Event1");
    EXPECT_EQ(newcomer->GetReward().empty(), day >= 11) << day;
    EXPECT_TRUE(newcomer->GetReward().empty());
    EXPECT_EQ(GameEventModel::GetAttendanceInfoNormalType() != nullptr, day < 11) << day;
    EXPECT_FALSE(GameEventModel::GetAttendanceInfo("Event2")->GetReward().empty());
  }
}

TEST_F(GameEvents, AClockThatWasOnceAheadKeepsNothingBackBeyondTomorrow) {
  const std::array<const char*, 3> fair{"MissionShop1", "202701040000", "202701180000"};
  const auto tell = [&] {
    Tell({{"Event2", "202701010000", "209901010000"},
          {"Connect1", "202701010000", "209901010000"},
          fair});
  };
  const auto fetch = [] { return GameEventModel::GetAttendanceInfo("Event2")->GetReward(); };
  GoTo(1, 15);
  tell();
  EXPECT_FALSE(fetch().empty());
  game.Run(61);
  Defeat(10);
  // The mistake is noticed with the next hour.
  GoTo(1, 5);
  tell();
  Defeat(10);
  EXPECT_TRUE(fetch().empty());
  GoTo(1, 7);
  EXPECT_FALSE(fetch().empty());
  const auto play = GameEventModel::GetConnectInfo();
  play->Refresh();
  EXPECT_EQ(play->Minutes(), 0);
  Defeat(10);
  const auto shop = GameEventModel::GetMissionShopInfo();
  EXPECT_LE(shop->GetMissionInfo("Shop1_Mission1")->value(), 10) << "daily";
  EXPECT_EQ(shop->GetMissionInfo("Shop1_Mission6")->value(), 30);
}

TEST_F(GameEvents, BeginAtTheirMidnightWhereverThePlayerIs) {
  // Half an hour before the game's own hours begin.
  device.utcOffsetMinutes = 5 * 60 + 30;
  DateTimeUtil::SetServerTime(Date(2027, 1, 3, 18, 29, 50));
  Tell({{"MissionShop1", "202701040000", "202701180000"}});
  CurrencyModel::Add(CurrencyType::MissionShopCoin, 40, "");
  game.Run(5);
  Defeat(1);
  EXPECT_EQ(Coins(), 40);
  game.Run(10);
  EXPECT_EQ(Coins(), 0);
  Defeat(1);
  EXPECT_EQ(GameEventModel::GetMissionShopInfo()->GetMissionInfo("Shop1_Mission1")->value(), 1);
}

TEST_F(GameEvents, StayTheSameRunForWhoeverFliesWestOnItsFirstDay) {
  const auto land = [&](int utcOffset) {
    device.utcOffsetMinutes = utcOffset * 60;
    Tell({{"MissionShop1", "202701040000", "202701180000"}});
  };
  DateTimeUtil::SetServerTime(Date(2027, 1, 3, 18));
  land(9);
  Defeat(150);
  EXPECT_EQ(GameEventModel::GetMissionShopInfo()->Complete("Shop1_Mission1")["MissionShopCoin"],
            15);
  DateTimeUtil::SetServerTime(Date(2027, 1, 4, 4));
  land(-8);
  DateTimeUtil::SetServerTime(Date(2027, 1, 4, 9));
  land(-8);
  Defeat(1);
  EXPECT_EQ(Coins(), 15);
  EXPECT_EQ(GameEventModel::GetMissionShopInfo()->GetMissionInfo("Shop1_Mission6")->value(), 151);
}

TEST_F(GameEvents, GiftsForPlayingComeWithTheMinutesAndAnewEachDay) {
  GoTo(1, 4);
  Tell({{"Connect1", "202701010000", "209901010000"}});
  const auto play = GameEventModel::GetConnectInfo();
  EXPECT_TRUE(play->GetReward().empty());
  game.Run(3 * 60 + 1);
  EXPECT_EQ(play->CanReward(), 1);
  EXPECT_EQ(play->GetReward()["Ruby"], 50);
  EXPECT_TRUE(play->GetReward().empty());
  EXPECT_EQ(play->ReserveTime(), 5);
  GoTo(1, 5);
  play->Refresh();
  EXPECT_EQ(play->Minutes(), 0);
  EXPECT_EQ(play->Step(), 1);
}

TEST_F(GameEvents, AShopTakesItsCoinsWithItWhenTheNextRunBeginsAndNotBefore) {
  const std::array<const char*, 3> now{"MissionShop1", "202701040000", "202701180000"};
  GoTo(1, 4);
  Tell({now, {"MissionShop2", "202701180000", "202702010000"}});
  const auto shop = GameEventModel::GetMissionShopInfo();
  Defeat(150);
  EXPECT_EQ(shop->Complete("Shop1_Mission1")["MissionShopCoin"], 15);
  EXPECT_TRUE(shop->Complete("Shop1_Mission1").empty());
  CurrencyModel::Add(CurrencyType::MissionShopCoin, 300, "");
  EXPECT_TRUE(shop->Purchase("Shop1_Goods8").Contains("TreasureCoin"));
  CurrencyModel::Add(CurrencyType::MissionShopCoin, 300, "");
  EXPECT_TRUE(shop->Purchase("Shop1_Goods8").empty()) << "once in a run";

  // The first foe of the next day falls before anybody has looked: what is daily begins anew.
  GoTo(1, 5);
  Defeat(1);
  EXPECT_EQ(shop->GetMissionInfo("Shop1_Mission1")->value(), 1);
  EXPECT_EQ(shop->GetMissionInfo("Shop1_Mission6")->value(), 151);
  EXPECT_EQ(Coins(), 315);

  game.Restart();
  GoTo(1, 6);
  Tell({now, {"MissionShop2", "202701180000", "202702010000"}});
  EXPECT_EQ(Coins(), 315) << "the one that comes next takes nothing yet";
  EXPECT_EQ(GameEventModel::GetMissionShopInfo()->identifier, "MissionShop1");

  GoTo(1, 18);
  Defeat(1);
  EXPECT_EQ(GameEventModel::GetMissionShopInfo()->identifier, "MissionShop2");
  GameEventModel::GetMissionShopInfo()->Refresh();
  EXPECT_EQ(Coins(), 0);
}

TEST_F(GameEvents, ARushBeginsAnewWithItsNextRunAlsoAfterARestart) {
  GoTo(1, 4);
  Tell({{"Rush1", "202701040000", "202701180000"}});
  Defeat(100);
  EXPECT_EQ(GameEventModel::GetRushInfo()->Complete("Hunt1_Quest1")["Ruby"], 100);
  CurrencyModel::Add(CurrencyType::Ruby, 10'000, "");
  for (int i = 0; i < 5; ++i) GameEventModel::GetRushInfo()->Purchase("Hunt1_Package1", {});
  EXPECT_FALSE(GameEventModel::GetRushInfo()->Purchase("Hunt1_Package1", {}));
  // Paid for before the game was started anew.
  StoreModel::PurchaseSuccess("hunt1_pack3", {}, "", true);
  EXPECT_FALSE(GameEventModel::GetRushInfo()->Purchase("Hunt1_Package3", {}));

  GoTo(2, 2);
  Tell({{"Rush1", "202702010000", "202702150000"}});
  game.Restart();
  GoTo(2, 3);
  Tell({{"Rush1", "202702010000", "202702150000"}});
  const auto quest = GameEventModel::GetRushInfo()->GetMissionInfo("Hunt1_Quest1");
  EXPECT_EQ(quest->state, Orvik::QuestState::inProgress);
  EXPECT_EQ(quest->value(), 0);
  EXPECT_TRUE(GameEventModel::GetRushInfo()->Purchase("Hunt1_Package1", {}));
}

TEST_F(GameEvents, ThatCannotBeReadOrAreUnknownAreLeftOutAndWhatRunsGoesOnWithoutAnAnswer) {
  GoTo(1, 4);
  const LogCapture quiet;
  Tell({{"Event2", "202701010000", "209901010000"},
        {"Rush1", "soon", "later"},
        {"EventOfTomorrow", "202701010000", "209901010000"}});
  EXPECT_FALSE(GameEventModel::GetRushInfo());
  GoTo(1, 4, 9);
  Tandrel::GameManager::Instance().HourlyRefresh();
  game.Run(12);
  EXPECT_TRUE(GameEventModel::IsOn(EventType::Attendance));
}

TEST(GameEventsOnline, ComeWhenThePlayerWaitsForThem) {
  OnlineGame game;
  game.Run(0.1);
  Tandrel::GameManager::Instance().gameEventSystem->ReceiveEventInfo();
  EXPECT_TRUE(LoadingManager::Instance().isShow);
  game.Run(1);
  EXPECT_FALSE(LoadingManager::Instance().isShow);
  EXPECT_TRUE(GameEventModel::IsOn(EventType::Attendance));
}
