#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "engine/system/Device.h"
#include "framework/time/DateTimeUtil.h"
#include "game/root/GameConfig.h"
#include "game/text/StringUtil.h"
#include "tables/common/DB_Localization.h"
#include "tables/layer/Tables.h"

using Tandrel::StringUtil;

namespace {

class PlayersTexts : public testing::Test {
 protected:
  Device::Pretend device;
  Driver game;
  TableRows<DB_Localization> rows{
      "name,ko,en,zh,pt,es,jp\n"
      "hello,안녕 {0},hello {0},你好 {0},olá {0},hola {0},こんにちは {0}\n"
      "blank,,,,,,\n"
      "common_desc_time_day,,{0}d {1}h {2}m,,,,\n"
      "common_desc_time,,{0}h {1}m {2}s,,,,\n"
      "common_desc_time_minitue_second,,{0}m {1}s,,,,\n"
      "common_desc_time_second,,{0}s,,,,\n"
      "common_slot_time,,{0}:{1}:{2},,,,\n"
      "building_common_full_charge_time_all,,{0}/{1}/{2},,,,\n"
      "dungeon_worldboss_time,,{0}|{1}|{2},,,,\n"};
};

}  // namespace

TEST_F(PlayersTexts, SpeakThePlayersLanguage) {
  const struct {
    SystemLanguage language;
    const char* text;
  } cases[] = {{SystemLanguage::Korean, "안녕 1"},
               {SystemLanguage::Japanese, "こんにちは 1"},
               {SystemLanguage::Portuguese, "olá 1"},
               {SystemLanguage::Spanish, "hola 1"},
               {SystemLanguage::ChineseTraditional, "你好 1"},
               {SystemLanguage::French, "hello 1"},
               {SystemLanguage::ChineseSimplified, "hello 1"}};
  for (const auto& one : cases) {
    device.language = one.language;
    EXPECT_EQ(StringUtil::GetString("hello", 1), one.text);
  }
  const auto config = Make<GameConfig>();
  config->Set();
  config->checkEs = config->checkZh = true;
  EXPECT_EQ(StringUtil::GetString("hello", 1), "你好 1");
  config->checkJp = true;
  EXPECT_EQ(StringUtil::GetString("hello", 1), "こんにちは 1");
}

TEST_F(PlayersTexts, TellNoKeyFromNoText) {
  LogCapture log;
  EXPECT_EQ(StringUtil::FindString(""), std::nullopt);
  EXPECT_EQ(StringUtil::FindString("blank"), "");
  EXPECT_TRUE(log.Lines().empty());
  EXPECT_EQ(StringUtil::FindString("Hello"), "");
  EXPECT_TRUE(log.Has(LogLevel::Warning, "there is no text \"Hello\""));
}

TEST_F(PlayersTexts, TimesShowTheirLargestUnits) {
  const struct {
    int64_t seconds;
    const char* text;
  } cases[] = {{86400, "1d 0h 0m"}, {3661, "1h 1m 1s"}, {3599, "59m 59s"},
               {59, "59s"},         {-1, "0s"},         {INT64_MAX, "3652059d 0h 0m"}};
  for (const auto& one : cases) EXPECT_EQ(StringUtil::GetTimeString(one.seconds), one.text);
  EXPECT_EQ(StringUtil::GetTimeString(3600), "1:0:0");
  EXPECT_EQ(StringUtil::GetTimeString(Date(2026, 1, 1, 0, 5, 9)), "0:05:09");
  EXPECT_EQ(StringUtil::GetTimeString(Date(2026, 1, 1, 12)), "12:00:00");
  EXPECT_EQ(StringUtil::GetTimeString(Date(2026, 1, 1, 13, 7)), "1:07:00");
  const Date soon = DateTimeUtil::Now() + Duration::OfHours(26);
  DateTimeUtil::SetServerTime(DateTimeUtil::Now());
  EXPECT_EQ(StringUtil::GetRemainTimeString(soon), "2/0/0");
  EXPECT_EQ(StringUtil::GetRemainTimeWorldBossString(soon), "1|2|0");
}

TEST_F(PlayersTexts, CountdownsEndWithTheKoreanDayWeekAndMonth) {
  // Thursday, 31 December, 23:00 in Korea.
  DateTimeUtil::SetServerTime(Date(2026, 12, 31, 14));
  EXPECT_EQ(StringUtil::GetDailyRemainTimeString(), "1h 0m 0s");
  EXPECT_EQ(StringUtil::GetWeeklyRemainTimeString(), "3d 10h 0m");
  EXPECT_EQ(StringUtil::GetMonthlyRemainTimeString(), "1h 0m 0s");
  // Monday, 05:00 in Korea: weeks begin at 09:00.
  DateTimeUtil::SetServerTime(Date(2027, 1, 3, 20));
  EXPECT_EQ(StringUtil::GetWeeklyRemainTimeString(), "4h 0m 0s");
}

TEST_F(PlayersTexts, PlainNumbersIgnoreTheDevice) {
  EXPECT_EQ(StringUtil::GetDisplayNumber(1234.56f, E_DisplayType::Integer), "1,234");
  EXPECT_EQ(StringUtil::GetDisplayNumber(2.5f, E_DisplayType::Float), "2.5");
  EXPECT_EQ(StringUtil::GetDisplayNumber(1, E_DisplayType::Percentage), "");
}
