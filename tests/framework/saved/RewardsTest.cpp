#include <gtest/gtest.h>

#include "engine/system/Device.h"
#include "framework/text/NumberLocalizer.h"
#include "framework/util/SystemUtil.h"

using Orvik::SystemUtil;

TEST(Rewards, ResultsSumUpInTheOrderWon) {
  OrderedMap<int64_t> counts;
  OrderedMap<BigInteger> amounts;
  RecordList<UserInfoLong> records;
  const auto add = [&](std::string_view item, int64_t value) {
    SystemUtil::AddItemInResult(counts, item, value);
    SystemUtil::AddItemInResult(amounts, item, BigInteger(value));
    SystemUtil::AddItemInResult(records, item, value);
  };
  add("Ruby", 5);
  records[0]->onValueChanged += [](int64_t, int64_t, std::string_view) { ADD_FAILURE(); };
  add("Gold", 1);
  add("Ruby", 7);
  EXPECT_EQ(counts, (OrderedMap<int64_t>{{"Ruby", 12}, {"Gold", 1}}));
  EXPECT_EQ(amounts, (OrderedMap<BigInteger>{{"Ruby", 12}, {"Gold", 1}}));
  ASSERT_EQ(records.size(), 2u);
  EXPECT_EQ(records[0]->value, 12);
}

TEST(Rewards, LongNumbersAreWrittenInKoreanUnits) {
  const std::pair<std::string, std::string> cases[] = {
      {"", "0"},
      {"1,234", "1234"},
      {"-1,234", "-1234"},
      {"10000", "1만"},
      {"12345", "1만2345"},
      {"-12345", "-1만2345"},
      {"123456789", "1억2345만"},
      {"100000000", "1억"},
      {"102,300,000", "1억230만"},
      {"1,234,567,890,123", "1조2345억"},
      {"1" + std::string(64, '0'), "1!"},
  };
  for (const auto& [digits, text] : cases) EXPECT_EQ(NumberLocalizer::ToString(digits), text);
}

TEST(Rewards, OnlyKoreanAndJapaneseHaveLanguageCodesOfTheirOwn) {
  Device::Pretend device;
  const std::pair<SystemLanguage, std::string> cases[] = {{SystemLanguage::Korean, "ko"},
                                                          {SystemLanguage::Japanese, "ja"},
                                                          {SystemLanguage::French, "en"}};
  for (const auto& [language, code] : cases) {
    device.language = language;
    EXPECT_EQ(SystemUtil::GetLanagugeCode(), code);
  }
}
