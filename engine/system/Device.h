#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"

ENUM(SystemLanguage, Korean, English, Japanese, ChineseSimplified, ChineseTraditional, Portuguese,
     Spanish, French, German, Other)

// What the game asks of the device it runs on.
class Device {
 public:
  static SystemLanguage Language();
  // What the device's clock on the wall is ahead of UTC at that moment.
  static int UtcOffsetMinutes(int64_t unixSeconds);

  // Whether it tells how full its battery is.
  static bool HasBattery();
  // From 0 to 1; 1 for a device without a battery.
  static float BatteryLevel();
  static bool IsCharging();

  static std::string Clipboard();
  static void SetClipboard(const std::string& text);
  // Shows a web page or begins a mail. Refuses any other kind of link.
  static bool OpenLink(const std::string& url);

  static std::string Model();
  static std::string OperatingSystem();
  static std::string AppVersion();

  struct Pretend;
};

// Stands in for the real device while it lives, for tests and pictures:
//
//   Device::Pretend device;
//   device.language = SystemLanguage::Korean;
struct Device::Pretend {
  SystemLanguage language = SystemLanguage::English;
  int utcOffsetMinutes = 0;
  bool hasBattery = true;
  float batteryLevel = 1;
  bool isCharging = false;
  std::string clipboard;
  std::vector<std::string> openedLinks;
  std::string model = "Test device";
  std::string operatingSystem = "Test system";
  std::string appVersion = "1.0.0";

  Pretend();
  ~Pretend();
  Pretend(const Pretend&) = delete;
  Pretend& operator=(const Pretend&) = delete;

 private:
  Pretend* outer;
};
