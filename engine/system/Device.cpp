/*
 * Answers questions about the device from SDL, the environment and the system. While a Pretend
 * lives, the public methods answer from it instead and leave the real device alone. Without a
 * window the clipboard is a string within the program, and links are not opened. What the system
 * does not tell gets a fallback, such as a full battery or the platform's name.
 */
#include "engine/system/Device.h"

#include <SDL.h>
#include <strings.h>
#include <sys/utsname.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <fstream>

#include "engine/core/Log.h"

namespace {

constexpr const char* appVersion = "1.0.0";

// The innermost Pretend alive, not owned; null means the real device.
Device::Pretend* pretended = nullptr;

// Runs without a window have no clipboard and nobody to show a page to.
bool HasWindow() {
  // Null until SDL's video has started, which counts as no window.
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && driver != std::string_view("dummy") && driver != std::string_view("offscreen");
}

std::string& OwnClipboard() {
  static std::string text;
  return text;
}

// "zh_TW.UTF-8", "pt-BR", "ko"
SystemLanguage LanguageOf(std::string_view locale) {
  // "pt-BR" gives "pt", and "ko" stays whole. Chinese alone needs the rest of the text, to tell
  // its two scripts apart.
  const std::string_view language = locale.substr(0, locale.find_first_of("_-.@"));
  if (language == "zh") {
    for (const char* part : {"Hant", "TW", "HK", "MO"})
      if (locale.find(part) != locale.npos) return SystemLanguage::ChineseTraditional;
    return SystemLanguage::ChineseSimplified;
  }
  constexpr std::pair<std::string_view, SystemLanguage> languages[] = {
      {"ko", SystemLanguage::Korean},   {"en", SystemLanguage::English},
      {"ja", SystemLanguage::Japanese}, {"pt", SystemLanguage::Portuguese},
      {"es", SystemLanguage::Spanish},  {"fr", SystemLanguage::French},
      {"de", SystemLanguage::German},
  };
  for (const auto& [code, known] : languages)
    if (code == language) return known;
  return SystemLanguage::Other;
}

// A traveller's zone changes while the game runs. Looking for that costs far more than the rest, so
// it is done once a second; a zone that the environment names costs nothing to look at.
void FollowZone() {
  constexpr std::time_t never = -1;
  thread_local std::time_t seen = never;
  // With TZ set this is never equal to a real time, so the zone is read at each call. It also
  // resets what was seen, so that taking TZ away is noticed at once.
  const std::time_t now = std::getenv("TZ") ? never : std::time(nullptr);
  if (now != never && now == seen) return;
  seen = now;
  tzset();
}

// Below 0 where there is none.
int BatteryPercent() {
  int percent = -1;
  SDL_GetPowerInfo(nullptr, &percent);
  return percent;
}

bool IsLink(const std::string& url) {
  // Unsigned, since the bytes of UTF-8 letters above 127 may be negative as plain char and would
  // pass for control characters.
  const auto isControl = [](unsigned char letter) { return letter < ' ' || letter == 127; };
  if (std::any_of(url.begin(), url.end(), isControl)) return false;
  for (const std::string_view start : {"https://", "http://", "mailto:"})
    if (url.size() > start.size() && strncasecmp(url.c_str(), start.data(), start.size()) == 0)
      return true;
  return false;
}

}  // namespace

// They nest: each remembers the one before and puts it back at its end, so they must end in
// reverse order of their making.
Device::Pretend::Pretend() : outer(pretended) { pretended = this; }
Device::Pretend::~Pretend() { pretended = outer; }

SystemLanguage Device::Language() {
  if (pretended) return pretended->language;
  // The first variable that is set and not empty decides, in the order of precedence that POSIX
  // gives them.
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* locale = std::getenv(variable);
    if (!locale || !*locale) continue;
    // The plain "C" says nothing about who plays.
    const std::string_view text = locale;
    // "C.UTF-8" counts as "C" too. This leaves the loop, so SDL is asked and later variables are
    // not.
    if (text == "POSIX" || text.substr(0, text.find('.')) == "C") break;
    return LanguageOf(text);
  }
  SystemLanguage language = SystemLanguage::Other;
  if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
    if (locales->language) {
      const std::string country = locales->country ? locales->country : "";
      // "zh" and "TW" make "zh_TW", which LanguageOf can tell from simplified Chinese. Without a
      // country, "ko_" still gives Korean.
      language = LanguageOf(locales->language + ("_" + country));
    }
    SDL_free(locales);
  }
  return language;
}

int Device::UtcOffsetMinutes(int64_t unixSeconds) {
  if (pretended) return pretended->utcOffsetMinutes;
  const std::time_t moment = unixSeconds;
  std::tm local{};
  // Comes first, as localtime_r need not look for a changed zone itself.
  FollowZone();
  // The offset is that of the given moment, summer time included: 19800 seconds make 330 minutes.
  // A moment that cannot be converted gives 0.
  return localtime_r(&moment, &local) ? static_cast<int>(local.tm_gmtoff / 60) : 0;
}

bool Device::HasBattery() { return pretended ? pretended->hasBattery : BatteryPercent() >= 0; }

float Device::BatteryLevel() {
  if (pretended) return pretended->batteryLevel;
  const int percent = BatteryPercent();
  return percent < 0 ? 1 : static_cast<float>(percent) / 100;
}

bool Device::IsCharging() {
  if (pretended) return pretended->isCharging;
  const SDL_PowerState power = SDL_GetPowerInfo(nullptr, nullptr);
  // A full battery on the plug counts as charging.
  return power == SDL_POWERSTATE_CHARGING || power == SDL_POWERSTATE_CHARGED;
}

std::string Device::Clipboard() {
  if (pretended) return pretended->clipboard;
  if (!HasWindow()) return OwnClipboard();
  char* text = SDL_GetClipboardText();
  const std::string copied = text ? text : "";
  // SDL hands the text over to the caller, so it is freed once copied.
  SDL_free(text);
  return copied;
}

void Device::SetClipboard(const std::string& text) {
  if (pretended)
    pretended->clipboard = text;
  else if (!HasWindow())
    OwnClipboard() = text;
  else if (SDL_SetClipboardText(text.c_str()) != 0)
    Log::Warning("nothing copied: " + std::string(SDL_GetError()));
}

bool Device::OpenLink(const std::string& url) {
  // Checked before the Pretend is asked, so that tests meet the same refusals as players.
  if (!IsLink(url)) {
    Log::Warning("not a link to open: " + url);
    return false;
  }
  if (pretended) {
    pretended->openedLinks.push_back(url);
    return true;
  }
  if (!HasWindow()) {
    Log::Info("without a window, not opened: " + url);
    return false;
  }
  if (SDL_OpenURL(url.c_str()) == 0) return true;
  Log::Warning("cannot open " + url + ": " + SDL_GetError());
  return false;
}

std::string Device::Model() {
  if (pretended) return pretended->model;
  std::ifstream file("/sys/devices/virtual/dmi/id/product_name");
  std::string model;
  // A file that is missing, unreadable or begins with an empty line gives the platform's name.
  return std::getline(file, model) && !model.empty() ? model : SDL_GetPlatform();
}

std::string Device::OperatingSystem() {
  if (pretended) return pretended->operatingSystem;
  utsname system;
  if (uname(&system) != 0) return SDL_GetPlatform();
  return std::string(system.sysname) + " " + system.release;
}

std::string Device::AppVersion() { return pretended ? pretended->appVersion : appVersion; }
