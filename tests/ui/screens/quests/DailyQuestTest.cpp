#include "engine/ui/ScrollList.h"
#include "game/items/InventoryModel.h"
#include "liveops/quests/QuestModel.h"
#include "tables/quests/DB_QuestDaily.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/events/NavigationEvent.h"

namespace {

class DailyQuests : public ScreenTest {
 protected:
  DailyQuests() {
    BeginGame();
    game.Run(0.2);
  }
};

TEST_F(DailyQuests, WhatIsDoneStandsFirstAndIsPaidOnce) {
  const auto& quests = QuestModel::GetDailyInfoList();
  ASSERT_GE(quests.size(), 3u);
  // Neither by its place nor by its order the first.
  const auto done = quests[2];
  done->SetValue(QuestModel::GetDaily(done->name)->requirementValue());
  const auto& [item, count] = *QuestModel::GetDaily(done->name)->reward().begin();

  NavigationEvent(nullptr, NavigationEventType::DailyPopupOpen, nullptr);
  game.Run(0.5);
  const int64_t before = InventoryModel::GetMyItemCount(item);
  const int claimed = done->state == Orvik::QuestState::completed ? 1 : 0;
  ASSERT_EQ(claimed, 1);
  game.Tap("receiveAll");
  EXPECT_GE(InventoryModel::GetMyItemCount(item), before + count);
  const int64_t after = InventoryModel::GetMyItemCount(item);
  game.Tap("receiveAll");
  EXPECT_EQ(InventoryModel::GetMyItemCount(item), after);
  EXPECT_EQ(done->state, Orvik::QuestState::rewardTaken);

  // One under way leads to where it is done, and the popup makes way.
  game.Tap("0/button");
  EXPECT_FALSE(game.IsShown("Popup_DailyQuest"));
}

TEST_F(DailyQuests, ThoseThatOthersBringAlongLeadNowhere) {
  NavigationEvent(nullptr, NavigationEventType::DailyPopupOpen, nullptr);
  game.Run(0.5);
  const auto list = game.Find<ScrollList>("Popup_DailyQuest/scroll");
  int without = 0;
  for (int row = 0; row < list->Count(); ++row) {
    list->ShowFirst(row);
    game.Run(0.1);
    const std::string name = "scroll/" + std::to_string(row);
    const bool isByOthers = game.Label(name + "/info").find("daily quests") != std::string::npos;
    EXPECT_EQ(game.IsShown(name + "/button"), !isByOthers) << game.Label(name + "/info");
    without += isByOthers;
  }
  EXPECT_EQ(without, 2);
}

TEST_F(DailyQuests, BeginAnewUnderTheEyesOfThePlayer) {
  NavigationEvent(nullptr, NavigationEventType::DailyPopupOpen, nullptr);
  game.Run(0.5);
  const std::string first = game.Label("scroll/0/info");
  game.Tap("receiveAll");
  game.Run(0.2);
  ASSERT_NE(game.Label("scroll/0/info"), first) << "it has been claimed";

  DateTimeUtil::SetServerTime(DateTimeUtil::Now() + Duration::OfDays(1));
  game.Run(2);
  EXPECT_EQ(game.Label("scroll/0/info"), first) << "by being here he has done it again";
  EXPECT_EQ(game.Find<ButtonSet>("receiveAll")->type, ButtonType::Green);
}

}  // namespace
