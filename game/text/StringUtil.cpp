/*
 * Finds texts by key in the player's language and builds the time texts of many screens from them.
 * FindString gets the row and asks PlayersColumn which language to read; it is also registered as
 * the translator of Text during static initialisation, so labels with a key take the same path.
 * The time methods split a time into units, choose a key and have GetString fill its placeholders.
 * Those for daily, weekly and monthly limits only work out the Duration and leave the wording to
 * GetTimeString.
 */
#include "game/text/StringUtil.h"

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/system/Device.h"
#include "engine/system/Numbers.h"
#include "engine/text/Text.h"
#include "framework/text/VeldanUtil.h"
#include "framework/time/DateTimeUtil.h"
#include "game/root/GameConfig.h"
#include "tables/common/DB_Localization.h"

namespace Tandrel {

namespace {

using Column = const std::string& (DB_Localization::*)() const;

// Returns the getter of a column rather than a text, so that FindString can apply it to the row it
// found. Switches in the config go before the device's language, and the first one that is set
// wins. Without a config the device alone decides, and a language that is not listed gets English.
Column PlayersColumn() {
  if (const auto config = GameConfig::Instance()) {
    if (config->checkEng) return &DB_Localization::en;
    if (config->checkJp) return &DB_Localization::jp;
    if (config->checkPt) return &DB_Localization::pt;
    if (config->checkZh) return &DB_Localization::zh;
    if (config->checkEs) return &DB_Localization::es;
  }
  switch (Device::Language()) {
    case SystemLanguage::Japanese:
      return &DB_Localization::jp;
    case SystemLanguage::Korean:
      return &DB_Localization::ko;
    case SystemLanguage::Portuguese:
      return &DB_Localization::pt;
    case SystemLanguage::Spanish:
      return &DB_Localization::es;
    case SystemLanguage::ChineseTraditional:
      return &DB_Localization::zh;
    default:
      return &DB_Localization::en;
  }
}

// Labels that are configured with a key ask here.
const bool isTranslator = (Text::SetTranslator(&StringUtil::FindString), true);

}  // namespace

RowPtr<DB_Localization> StringUtil::Get(std::string_view key) {
  return DB_Localization::GetEntity(key);
}

std::optional<std::string> StringUtil::FindString(std::string_view key) {
  if (key.empty()) return std::nullopt;
  const auto row = Get(key);
  if (!row) {
    Log::Warning("there is no text \"" + std::string(key) + "\"");
    return "";
  }
  // The column is chosen at each lookup, so a change of language shows in the next text that is
  // asked for.
  return ((*row).*PlayersColumn())();
}

// With trimSpaces, a text of nothing but spaces counts as empty too.
bool StringUtil::IsNullOrEmpty(std::string_view text, bool trimSpaces) {
  return (trimSpaces ? Trim(text) : text).empty();
}

std::string StringUtil::GetDisplayNumber(float number, E_DisplayType type) {
  if (type == E_DisplayType::Float) return FormatNumber(number, "0.#");
  if (type == E_DisplayType::Integer) return FormatNumber(ToInt32(number), "#,##0");
  return "";
}

std::string StringUtil::GetTimeString(Duration duration) {
  const int hours = duration.Hours(), minutes = duration.Minutes(), seconds = duration.Seconds();
  // The tests go from the largest unit down. From a day on the seconds are dropped; below that,
  // 3,605 seconds give 1 hour, 0 minutes and 5 seconds.
  if (duration.Days() >= 1) return GetDate(duration);
  // A time that has run out reads as 0 seconds instead of a negative number.
  if (duration < Duration()) return GetString("common_desc_time_second", 0);
  if (hours >= 1) return GetString("common_desc_time", hours, minutes, seconds);
  if (minutes >= 1) return GetString("common_desc_time_minitue_second", minutes, seconds);
  return GetString("common_desc_time_second", seconds);
}

std::string StringUtil::GetTimeString(int64_t seconds) {
  return GetTimeString(VeldanUtil::CalcTime(seconds));
}

std::string StringUtil::GetTimeString(int time) {
  // Hours do not stop at a day: 90,000 seconds give 25, 0 and 0. The type of the argument decides,
  // so the same number as an int64_t goes to the version that can show days.
  const int minutes = time % 3600 / 60, seconds = time % 60;
  if (time >= 3600) return GetString("common_slot_time", time / 3600, minutes, seconds);
  if (minutes >= 1) return GetString("common_desc_time_minitue_second", minutes, seconds);
  return GetString("common_desc_time_second", seconds);
}

std::string StringUtil::GetTimeString(Date date) {
  // 13 becomes 1, while 12 stays 12.
  const int hour = date.Hour() > 12 ? date.Hour() - 12 : date.Hour();
  return ::Format("{0}:{1:d2}:{2:d2}", hour, date.Minute(), date.Second());
}

std::string StringUtil::GetDate(Duration duration) {
  return GetString("common_desc_time_day", duration.Days(), duration.Hours(), duration.Minutes());
}

// This text is given hours, minutes and seconds but no days; the one for the world boss gets days
// and no seconds.
std::string StringUtil::GetRemainTimeString(Date time) {
  const Duration rest = VeldanUtil::CalcRemainTime(time);
  return GetString("building_common_full_charge_time_all", rest.Hours(), rest.Minutes(),
                   rest.Seconds());
}

std::string StringUtil::GetRemainTimeWorldBossString(Date time) {
  const Duration rest = VeldanUtil::CalcRemainTime(time);
  return GetString("dungeon_worldboss_time", rest.Days(), rest.Hours(), rest.Minutes());
}

std::string StringUtil::GetDailyRemainTimeString() {
  const Date now = DateTimeUtil::ktcNow();
  // Counts to the coming midnight: at 22:30 that leaves 1 hour, 30 minutes and 0 seconds. At
  // midnight itself a whole day is left, and the text with days is used.
  return GetTimeString(now.Midnight() + Duration::OfDays(1) - now);
}

std::string StringUtil::GetWeeklyRemainTimeString() {
  return GetTimeString(DateTimeUtil::GetNextWeekStart() - DateTimeUtil::Now());
}

std::string StringUtil::GetMonthlyRemainTimeString() {
  const Date now = DateTimeUtil::ktcNow();
  // Added to the year, isDecember counts as 1: December leads to 1 January of the next year,
  // November to 1 December of the same one. The midnight is taken at koreanOffset, wherever the
  // device is.
  const bool isDecember = now.Month() == 12;
  const Date next(now.Year() + isDecember, isDecember ? 1 : now.Month() + 1, 1, 0, 0, 0,
                  DateTimeUtil::koreanOffset);
  return GetTimeString(next - now);
}

}  // namespace Tandrel
