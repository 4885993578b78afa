/*
 * Checks what the device reports about itself and which links it agrees to open. Language and time
 * zone are steered through environment variables, the rest through a pretended device or none at
 * all. Refused links are counted by their warnings in the log.
 */
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/system/Device.h"
#include "tests/Environment.h"

namespace {

TEST(Device, KnowsItsLanguage) {
  // For Chinese the region or script decides: CN means simplified, while TW, HK and Hant mean
  // traditional.
  const std::pair<const char*, SystemLanguage> cases[] = {
      {"ko_KR.UTF-8", SystemLanguage::Korean},
      {"en", SystemLanguage::English},
      {"pt-BR", SystemLanguage::Portuguese},
      {"zh_CN.UTF-8", SystemLanguage::ChineseSimplified},
      {"zh_TW.UTF-8", SystemLanguage::ChineseTraditional},
      {"zh_HK", SystemLanguage::ChineseTraditional},
      {"zh-Hant", SystemLanguage::ChineseTraditional},
      {"fil_PH", SystemLanguage::Other},
  };
  for (const auto& [locale, language] : cases) {
    Environment variable("LC_ALL", locale);
    EXPECT_EQ(Device::Language(), language) << locale;
  }
}

TEST(Device, FollowsTheSummerTimeOfItsZone) {
  // A POSIX rule written out in full: one hour ahead of UTC, two from the last Sunday in March to
  // the last Sunday in October.
  Environment zone("TZ", "CET-1CEST,M3.5.0,M10.5.0/3");
  EXPECT_EQ(Device::UtcOffsetMinutes(1'705'320'000), 60);   // a day in January
  EXPECT_EQ(Device::UtcOffsetMinutes(1'721'044'800), 120);  // a day in July
}

TEST(Device, OpensOnlyWebPagesAndMails) {
  Device::Pretend device;
  LogCapture log;
  for (const char* url :
       {"https://example.com/a?b=c", "HTTP://example.com", "mailto:a@example.com"})
    EXPECT_TRUE(Device::OpenLink(url)) << url;
  for (const char* url : {"", "https://", "file:///etc/passwd", "example.com", "--help",
                          "javascript:alert(1)", "https://example.com/\nx"})
    EXPECT_FALSE(Device::OpenLink(url)) << url;
  EXPECT_EQ(device.openedLinks.size(), 3u);
  // One warning for each of the seven refused links.
  EXPECT_EQ(log.Count(LogLevel::Warning, "not a link"), 7);
}

TEST(Device, WorksWithoutAWindow) {
  LogCapture log;
  Device::SetClipboard("user 1");
  EXPECT_EQ(Device::Clipboard(), "user 1");
  EXPECT_FALSE(Device::OpenLink("https://example.com"));
  EXPECT_GE(Device::BatteryLevel(), 0);
  EXPECT_FALSE(Device::Model().empty());
  EXPECT_FALSE(Device::OperatingSystem().empty());

  // The pretended device has a clipboard of its own, so the text set above must not show through.
  Device::Pretend device;
  EXPECT_EQ(Device::Clipboard(), "");
}

}  // namespace
