#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/LastingPtr.h"
#include "engine/system/Format.h"
#include "framework/text/E_DisplayType.h"
#include "framework/time/Date.h"

class DB_Localization;

namespace Tandrel {

// The texts that players read, by key, in their language, and the times that many screens show.
class StringUtil {
 public:
  static LastingPtr<DB_Localization> Get(std::string_view key);
  // None for an empty key: a label then keeps what it shows. Empty for a key that no row has, which
  // the log tells, and for an empty cell.
  static std::optional<std::string> FindString(std::string_view key);
  static std::string GetString(std::string_view key) { return FindString(key).value_or(""); }
  static std::string Local(std::string_view key) { return GetString(key); }
  static std::string ToLocalString(std::string_view key) { return GetString(key); }
  // With its placeholders filled.
  template <class... Args>
  requires(sizeof...(Args) > 0) static std::string
      GetString(std::string_view key, const Args&... args) {
    return ::Format(GetString(key), args...);
  }
  template <class... Args>
  requires(sizeof...(Args) > 0) static std::string
      ToLocalString(std::string_view key, const Args&... args) {
    return GetString(key, args...);
  }
  template <class... Args>
  static std::string Format(std::string_view format, const Args&... args) {
    return ::Format(format, args...);
  }
  static std::string Concat(std::string_view text, std::string_view other) {
    return std::string(text) += other;
  }
  static bool IsNullOrEmpty(std::string_view text, bool trimSpaces);
  // Of Float and Integer; other types have no such text.
  static std::string GetDisplayNumber(float number, E_DisplayType type);

  template <class Number>
  static std::string ToMinute(const Number& minutes) {
    return GetString("common_desc_time_minitue", minutes);
  }
  // The largest units that it has.
  static std::string GetTimeString(Duration duration);
  static std::string GetTimeString(int64_t seconds);
  // An `int` is a short wait: from an hour on it has a text of its own, and never shows days.
  static std::string GetTimeString(int seconds);
  // What a clock with twelve hours shows: "1:07:00".
  static std::string GetTimeString(Date date);
  static std::string ToDate(Duration duration) { return GetTimeString(duration); }
  // In days, hours and minutes.
  static std::string GetDate(Duration duration);
  static std::string GetRemainTimeString(Date time);
  static std::string GetRemainTimeWorldBossString(Date time);
  // Until the limits of that kind begin anew.
  static std::string GetDailyRemainTimeString();
  static std::string GetWeeklyRemainTimeString();
  static std::string GetMonthlyRemainTimeString();
};

}  // namespace Tandrel
