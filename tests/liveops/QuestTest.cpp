#include <gtest/gtest.h>

#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/save/records/UserInfoDailyQuest.h"
#include "game/save/records/UserInfoStage.h"
#include "liveops/quests/QuestModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/common/DB_Localization.h"
#include "tables/layer/Tables.h"
#include "tables/quests/DB_QuestDaily.h"
#include "tables/quests/DB_QuestMain.h"
#include "tests/game/SavedGame.h"

namespace {

using enum CurrencyType;
using Orvik::QuestState;
using Tandrel::QuestSystemSO;

class Quests : public testing::Test {
 protected:
  Quests() { game.Run(0.2); }
  static QuestSystemSO& System() { return *QuestSystemSO::Instance(); }
  static void Kill(int64_t count) {
    RequirementItemSO::Get(E_Requirement::MonsterKillCount)->LogValue(count);
  }
  void ReachStage(int64_t stage) {
    FindOrAddRecord(game.State().stages, "Normal")->highestStage = stage;
    RequirementItemSO::Get(E_Requirement::StageClear)->LogValue(1);
  }
  void Restart() {
    game.Restart();
    game.Run(0.2);
  }
  void GoTo(Date date) {
    DateTimeUtil::SetServerTime(date);
    game.Run(2);
  }
  static QuestState Daily(const char* quest) { return QuestModel::GetDailyInfo(quest)->state; }

  TableRows<DB_QuestMain> main{
      "name,order,titleLocalizationKey,requirement,requirementValue,reward\n"
      "MainQuest1,1,quest_MonsterKillCount,MonsterKillCount,10,\"Ruby:5, Dice:2\"\n"
      "MainQuest2,2,StageClear,StageClear,3,Ruby:7\n"};
  TableRows<DB_QuestDaily> daily{
      "name,questType,requirement,requirementValue,adReward,reward\n"
      "Hunt,daily,MonsterKillCount,5,false,Ruby:100\nChase,daily,MonsterKillCount,6,false,Ruby:50\n"
      "Film,daily,MonsterKillCount,5,true,Ruby:1000\nAll,daily,DailyQuestClearCount,3,false,Dice:"
      "9\n"};
  SavedGame game;
};

}  // namespace

TEST_F(Quests, OneMainQuestFollowsTheOtherAndEachPaysOnce) {
  EXPECT_EQ(QuestModel::GetMainInfo()->value(), 0);
  Kill(4);
  EXPECT_FALSE(System().OnClickPanel(nullptr));
  Restart();
  EXPECT_EQ(QuestModel::GetMainInfo()->value(), 4);
  Kill(8);
  EXPECT_TRUE(System().IsCompleteMainQuest());
  EXPECT_TRUE(System().OnClickPanel(nullptr));
  EXPECT_EQ(CurrencyModel::GetCount(Ruby), 5);
  EXPECT_EQ(CurrencyModel::GetCount(Dice), 2);
  EXPECT_EQ(QuestModel::GetMainQuestLevel(), 2);
  EXPECT_FALSE(System().OnClickPanel(nullptr));

  ReachStage(3);
  EXPECT_TRUE(System().OnClickPanel(nullptr));
  EXPECT_EQ(QuestModel::GetMainQuestLevel(), QuestSystemSO::noMoreQuests);
  ReachStage(4);
  EXPECT_FALSE(System().OnClickPanel(nullptr)) << "the last one neither pays again";
  Restart();
  EXPECT_FALSE(System().OnClickPanel(nullptr));
  EXPECT_EQ(CurrencyModel::GetCount(Ruby), 12);
}

TEST_F(Quests, AMainQuestShowsHowFarThePlayerIs) {
  TableRows<DB_Localization> texts(
      "name,ko,en\nquest_MonsterKillCount,,Calm {0} foes\nStageClear,,Clear {0}-{1}\n");
  Kill(12);
  EXPECT_EQ(System().GetQuestTitle(), "Calm 10 foes (10/10)");
  System().OnClickPanel(nullptr);
  EXPECT_EQ(System().GetQuestTitle(), "Clear 1-3 (0/3)");
}

TEST_F(Quests, ACountOfOneMayHaveWordsOfItsOwn) {
  TableRows<DB_Localization> texts(
      "name,ko,en\nwin,,Win {0} times\nwin_one,,Win a fight\nfloor,,Climb to floor {0}\n");
  const auto title = [](const std::string& text, int goal) {
    TableRows<DB_QuestMain> quest(
        "name,order,titleLocalizationKey,requirement,requirementValue\n"
        "MainQuest1,1," +
        text + ",MonsterKillCount," + std::to_string(goal) + "\n");
    return System().GetQuestTitle();
  };
  EXPECT_EQ(title("win", 1), "Win a fight (0/1)");
  EXPECT_EQ(title("win", 2), "Win 2 times (0/2)");
  EXPECT_EQ(title("floor", 1), "Climb to floor 1 (0/1)");
}

TEST_F(Quests, DailyOnesBeginAnewWithTheKoreanDay) {
  const Date morning(2027, 1, 14, 16, 0);
  GoTo(morning);
  Kill(5);
  EXPECT_EQ(Daily("Hunt"), QuestState::completed);
  game.Restart();
  GoTo(morning + Duration::OfHours(10));
  EXPECT_EQ(Daily("Hunt"), QuestState::completed);
  EXPECT_EQ(QuestModel::GetDailyInfo("Chase")->value(), 5);
  // A foe falls before anything else has noticed the new day.
  DateTimeUtil::SetServerTime(morning + Duration::OfHours(24));
  Kill(1);
  game.Run(2);
  EXPECT_EQ(Daily("Hunt"), QuestState::inProgress);
  EXPECT_EQ(QuestModel::GetDailyInfo("Chase")->value(), 1);
}

TEST_F(Quests, DailyOnesPayOneByOneOrAllThatNeedNoAd) {
  int paid = 0;
  Kill(6);
  EXPECT_EQ(Daily("All"), QuestState::completed) << "it counts the others";
  QuestModel::DailyQuestComplete("Hunt", [&] { ++paid; });
  QuestModel::DailyQuestComplete("Film", [&] { ++paid; });
  EXPECT_EQ(paid, 1);
  EXPECT_EQ(Daily("Film"), QuestState::completed) << "without an ad it waits";
  OrderedMap<int64_t> total;
  for (int i = 0; i < 2; ++i) {
    QuestModel::DailyQuestAllComplete([&](const auto& all) { total = all; });
    EXPECT_EQ(total,
              i == 0 ? (OrderedMap<int64_t>{{"Ruby", 50}, {"Dice", 9}}) : OrderedMap<int64_t>());
  }
  EXPECT_EQ(CurrencyModel::GetCount(Ruby), 150);
  EXPECT_FALSE(QuestModel::CheckDailyQuestGetAvailableReward());
}

TEST_F(Quests, ADailyOneThatThereIsNoMoreIsPassedOver) {
  game.State().dailyQuests.insert(game.State().dailyQuests.begin(),
                                  MakeRecord<UserInfoDailyQuest>("Gone"));
  Restart();
  EXPECT_EQ(QuestModel::GetDailyInfoList().size(), 4);
  EXPECT_EQ(game.State().dailyQuests.size(), 5);
}
