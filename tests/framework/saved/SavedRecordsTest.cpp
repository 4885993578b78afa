#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/RecordJson.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoAfk.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/save/records/UserInfoPass.h"
#include "game/save/records/UserInfoStage.h"

namespace {

// The server's clock, standing still.
class SavedRecords : public testing::Test {
 protected:
  SavedRecords() { DateTimeUtil::SetServerTime(now); }

  // 10:00 in Korea.
  const Date now{2026, 12, 22, 1};
};

}  // namespace

TEST_F(SavedRecords, TodaysCountsAreThoseOfTheKoreanDay) {
  UserInfoStage stage("Ruby");
  stage.todayPlayCount = stage.todayAdCount = 3;

  // Today in Korea, though yesterday by UTC.
  stage.SetLastPlayDate(Date(2026, 12, 21, 15), "Play");
  stage.lastAdDate = Date(2026, 12, 21, 14, 59).UtcTicks();
  stage.ResetTodayPlayCount();
  stage.ResetTodayAdCount();
  EXPECT_EQ(stage.todayPlayCount, 3);
  EXPECT_EQ(stage.todayAdCount, 0);

  // 01:00 of the next day in Korea, on the same day by UTC.
  stage.SetLastPlayDate(now, "Play");
  DateTimeUtil::SetServerTime(Date(2026, 12, 22, 16));
  stage.ResetTodayPlayCount();
  EXPECT_EQ(stage.todayPlayCount, 0);
}

TEST_F(SavedRecords, ALostOneHidesNoneOfThoseBehindIt) {
  RecordList<UserInfoStage> stages;
  ReadJson(R"([{"identifier": "Normal"}, null, {"identifier": "Ruby"}])", stages);
  EXPECT_EQ(stages.size(), 2u);
  stages.insert(stages.begin(), nullptr);
  EXPECT_EQ(FindRecord(stages, "Ruby"), stages.back());
}

TEST_F(SavedRecords, StageProgressOnlyRises) {
  UserInfoStage stage("Normal");
  std::vector<int64_t> told;
  stage.onUpdate +=
      [&](UserInfoStage& changed, std::string_view) { told.push_back(changed.highestStage); };
  for (const int cleared : {5, 5, 4, 6}) stage.SetHighestStage(cleared, "Win");
  EXPECT_EQ(told, (std::vector<int64_t>{5, 6}));
}

TEST_F(SavedRecords, AGachaLevelIsPaidWithExperience) {
  LogCapture log;
  UserInfoGacha gacha("GachaSkill");
  gacha.AddExp(30, "Draw");
  EXPECT_FALSE(gacha.AddLevel(50, "Draw"));
  EXPECT_TRUE(log.Has(LogLevel::Error, "expRequired(50) > nowExp(30)"));
  gacha.AddExp(40, "Draw");
  EXPECT_TRUE(gacha.AddLevel(50, "Draw"));
  EXPECT_EQ(gacha.level, 2);
  EXPECT_EQ(gacha.nowExp, 20);
}

TEST_F(SavedRecords, AnItemIsNewWithItsFirstCopyOnly) {
  UserInfoInventoryItem sword("Sword");
  sword.SetNew().Add(2, "Drop");
  EXPECT_EQ(sword.level, 1);
  EXPECT_TRUE(sword.isNewItem && sword.isNewItemReal);

  int checked = 0;
  sword.onChecked += [&] { ++checked; };
  sword.SetNewItem(false);
  sword.SetNewItemReal(false);
  sword.AddLevel(2, "LevelUp");
  sword.SetNew().Add(1, "Drop");
  EXPECT_EQ(checked, 1);
  EXPECT_EQ(sword.level, 3);
  EXPECT_EQ(sword.value, 3);
  EXPECT_FALSE(sword.isNewItem || sword.isNewItemReal);

  sword.Set("Merge", -1, 4);
  EXPECT_EQ(sword.value, 3);
  EXPECT_EQ(sword.level, 4);
}

TEST_F(SavedRecords, ARolledOptionTakesThePlaceOfTheOneBefore) {
  UserInfoInventoryItem sword("Sword");
  for (const int slot : {1, 2, 3, 2}) {
    StampBoxInfo stamp(slot);
    stamp.grade = static_cast<int>(sword.stampList.size());
    sword.SetStamp(slot, stamp, "Roll");
  }
  ASSERT_EQ(sword.stampList.size(), 3u);
  EXPECT_EQ(sword.stampList[1].order, 3);
  EXPECT_EQ(sword.FindStamp(2)->grade, 3);
  EXPECT_EQ(sword.FindStamp(0), nullptr);
}

TEST_F(SavedRecords, AnEmptiedSlotTellsWhatItHeld) {
  UserEquipItem slot("Weapon", "");
  std::vector<std::string> told;
  slot.AddListener([&](const std::string& type, const std::string& item, const std::string& before,
                       std::string_view action) {
    told.push_back(type + ":" + item + ":" + before + ":" + std::string(action));
  });
  slot.Change("Sword");
  slot.Remove();
  EXPECT_EQ(told, (std::vector<std::string>{"Weapon:Sword::Change", "Weapon::Sword:Remove"}));
  EXPECT_EQ(slot.Identifier(), "");
}

TEST_F(SavedRecords, EachPassRewardIsGivenOnce) {
  UserInfoPass pass("Pass1");
  EXPECT_TRUE(pass.GetFreeReward());
  EXPECT_FALSE(pass.GetFreeReward());
  EXPECT_TRUE(pass.GetPremiumReward());
  EXPECT_FALSE(pass.GetPremiumReward());
}

TEST_F(SavedRecords, RewardsGatherWhileThePlayerIsAwayUntilHeClaimsThem) {
  UserInfoAfk afk("Afk");
  EXPECT_EQ(afk.lastRewardedDate, now.UtcTicks());
  afk.AddReward({{"Ruby", 5}}, 100, 0);
  afk.AddReward({{"Seed", 1}, {"Ruby", 2}}, BigInteger::Pow10(20), 30);
  ASSERT_EQ(afk.rewards.size(), 2u);
  EXPECT_EQ(afk.rewards[0]->value, 7);
  EXPECT_EQ(afk.rewards[1]->identifier, "Seed");
  EXPECT_EQ(afk.gold.value, BigInteger::Pow10(20) + 100);
  EXPECT_EQ(afk.lastSaveDate, (now - Duration::OfSeconds(30)).UtcTicks());
  EXPECT_EQ(afk.lastRewardedDate, now.UtcTicks());

  afk.SetRewarded(10);
  EXPECT_TRUE(afk.rewards.empty());
  EXPECT_EQ(afk.gold.value, 0);
  EXPECT_EQ(afk.lastSaveDate, (now - Duration::OfSeconds(10)).UtcTicks());
  EXPECT_EQ(afk.lastRewardedDate, afk.lastSaveDate);
}

TEST_F(SavedRecords, RecordsComeBackFromTheirJson) {
  UserInfoInventoryItem sword("Sword");
  sword.Set("", 12, 3);
  StampBoxInfo stamp(2);
  stamp.status = "AttackDamage";
  stamp.isLocked = true;
  sword.SetStamp(2, stamp, "Roll");
  UserInfoInventoryItem copy;
  copy.SetByJson(sword.ToJson());
  EXPECT_EQ(copy.ToJson(), sword.ToJson());
  ASSERT_EQ(copy.stampList.size(), 1u);
  EXPECT_TRUE(copy.stampList[0].isLocked);
  copy.SetByJson("");
  EXPECT_EQ(copy.value, 0);
  EXPECT_EQ(copy.level, 0);

  UserInfoColleague ally("Fox", 4, 2, 1, {});
  ally.Save({{"Root", 3}, {"Leaf", 1}});
  UserInfoColleague same;
  same.SetByJson(ally.ToJson());
  ASSERT_EQ(same.trees.size(), 2u);
  EXPECT_EQ(same.trees[1]->identifier, "Leaf");
  EXPECT_EQ(same.trees[0]->value, 3);

  LogCapture log;
  same.SetByJson(R"({"level": 9, "trees": [{"identifier": "Root", "value": "much"}]})");
  EXPECT_TRUE(log.Has(LogLevel::Error, "parsing error : {"));
  EXPECT_EQ(same.ToJson(), ally.ToJson());
}

TEST_F(SavedRecords, ReadingThroughNoRecordFailsInsteadOfCrashing) {
  RecordList<UserInfoLong> list{MakeRecord<UserInfoLong>("Ruby", 5)};
  EXPECT_THROW(FindRecord(list, "Seed")->Add(1, ""), std::logic_error);
  FindOrAddRecord(list, "Seed")->Add(1, "");
  EXPECT_EQ(FindRecord(list, "Seed")->value, 1);
  const RecordPtr<UserInfoWithLongValue> ruby = list[0];
  EXPECT_EQ(ruby.As<UserInfoLong>(), list[0]);
  EXPECT_FALSE(ruby.As<UserInfoInventoryItem>());
}
