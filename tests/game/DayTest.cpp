#include <gtest/gtest.h>

#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/system/Device.h"
#include "framework/saved/RecordJson.h"
#include "framework/saved/UserInfoLong.h"
#include "framework/time/ScheduleSystem.h"
#include "game/save/records/UserInfoStage.h"
#include "game/stats/StatusInfo.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "tables/common/DB_DataStatus.h"

using Orvik::ScheduleSystem;
using Tandrel::NumberDisplay;
using Tandrel::StatusInfo;
using Tandrel::StringUtil;

namespace {

struct Save {
  std::vector<UserInfoLong> currencies;
  std::vector<UserInfoStage> stages;
  FIELDS(currencies, stages)
};

// A player who leaves the game open over night.
class Player : public Object {
 public:
  UserInfoLong gold{"Gold", 100};
  UserInfoStage dungeon;
  int days = 0;

  void TakeHourlyGold() { gold.Add(250, "hour"); }
  void BeginDay() {
    ++days;
    dungeon.ResetTodayPlayCount();
  }
};

std::shared_ptr<StatusInfo> StatOf(const char* name) {
  auto stat = Make<StatusInfo>();
  stat->SetName(name);
  stat->Set(DB_DataStatus::GetEntity(name));
  return stat;
}

}  // namespace

TEST(ADay, OfTheGameGoesRoundWithAllThatHangsOnItsClock) {
  Device::Pretend device;
  Driver game;
  // 22:30 in Korea, and the device's clock is a day ahead.
  Time::ShiftDevice(86400);
  ScheduleSystem& schedule = ScheduleSystem::Instance();
  game.Run(1.5);
  DateTimeUtil::SetServerTime(Date(2026, 12, 22, 13, 30));

  // An ad doubles the attack for an hour.
  const auto increase = StatOf("AttackDamageIncrease"),
             multiplier = StatOf("AttackDamageMultiplier"), attack = StatOf("AttackDamage");
  increase->affectingStatus = attack.get();
  multiplier->affectingStatus = attack.get();
  increase->SetAffecting();
  multiplier->SetAffecting();
  increase->SetStatusItem("Weapon1", 90);
  const double plain = attack->value;
  ASSERT_GT(plain, 90);
  multiplier->SetStatusTimeBuff("ad", 1, (DateTimeUtil::Now() + Duration::OfHours(1)).UtcTicks(),
                                {multiplier.get(), &StatusInfo::Calculate});
  EXPECT_DOUBLE_EQ(attack->value, 2 * plain);

  Player player;
  player.dungeon.identifier = "Ruby";
  player.dungeon.SetLastPlayDate(DateTimeUtil::Now(), "play");
  player.dungeon.todayPlayCount = 2;
  schedule.AddSchedule(DateTimeUtil::Now() + Duration::OfHours(1),
                       {&player, &Player::TakeHourlyGold}, 3600);
  schedule.AddScheduleForDay({&player, &Player::BeginDay});
  EXPECT_EQ(StringUtil::GetDailyRemainTimeString(),
            StringUtil::GetString("common_desc_time", 1, 30, 0));

  const auto playMinutes = [&](int minutes) {
    for (int i = 0; i < minutes * 60; ++i) game.Frame(1);
  };
  playMinutes(59);
  EXPECT_DOUBLE_EQ(attack->value, 2 * plain);
  playMinutes(2);
  EXPECT_DOUBLE_EQ(attack->value, plain) << "the buff is over without anybody asking";
  EXPECT_EQ(player.gold.value, 350);
  EXPECT_EQ(player.days, 0);
  EXPECT_EQ(player.dungeon.todayPlayCount, 2);
  playMinutes(30);
  EXPECT_EQ(player.days, 1) << "it is past midnight in Korea";
  EXPECT_EQ(player.dungeon.todayPlayCount, 0);
  playMinutes(6 * 60);
  EXPECT_EQ(player.gold.value, 100 + 7 * 250);
  EXPECT_EQ(player.days, 1);

  Save loaded;
  ReadJson(WriteJson(Save{{player.gold}, {player.dungeon}}), loaded);
  EXPECT_EQ(loaded.currencies.at(0).identifier, "Gold");
  EXPECT_EQ(NumberDisplay::ToDividedString(loaded.currencies.at(0).value), "1.85K");
  EXPECT_EQ(loaded.stages.at(0).lastPlayDate, player.dungeon.lastPlayDate);

  device.language = SystemLanguage::Korean;
  const std::string korean = attack->GetTitleString();
  device.language = SystemLanguage::English;
  EXPECT_EQ(korean, "공격력");
  EXPECT_EQ(attack->GetTitleString(), "Attack");
}
