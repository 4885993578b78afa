#include <algorithm>
#include <cstdio>

#include "engine/core/TextValue.h"
#include "server/EventCalendar.h"
#include "server/functions/Blocking.h"
#include "server/functions/Functions.h"
#include "server/functions/Settings.h"

namespace {

enum NoticeType { GoOn = 0, Update = 1, Blocked = 2, Read = 3, ReadAndQuit = 4 };

// Whether 1.9 comes before 1.10: number by number, and what is missing is 0.
bool IsOlder(std::string_view version, std::string_view other) {
  while (!version.empty() || !other.empty()) {
    const auto take = [](std::string_view& text) {
      const auto end = std::min(text.find('.'), text.size());
      int number = 0;
      FromText(text.substr(0, end), number);
      text.remove_prefix(std::min(end + 1, text.size()));
      return number;
    };
    const int mine = take(version), theirs = take(other);
    if (mine != theirs) return mine < theirs;
  }
  return false;
}

// In the player's language, or else in English.
std::string TextOf(const JsonValue& notice, const ServiceCall& call) {
  return notice[call.Text("country")].ToString(notice["en"].ToString());
}

JsonValue NoticeNow(const ServiceCall& call) {
  const std::string notice = SettingOf(call.database, "notice");
  return notice.empty() ? JsonValue() : JsonValue::Parse(notice);
}

// "2026-12-23 18:30:05", in Korea.
std::string ServerTime(Date date) {
  const Date korean = date.At(9 * 60);
  char text[32];
  std::snprintf(text, sizeof(text), "%04d-%02d-%02d %02d:%02d:%02d", korean.Year(), korean.Month(),
                korean.Day(), korean.Hour(), korean.Minute(), korean.Second());
  return text;
}

JsonValue Events(const ServiceCall& call) {
  JsonValue list = JsonValue::List();
  for (const EventRun& run : EventCalendar::At(call.date))
    list.Add(JsonValue::Object({{"e_idx", run.id},
                                {"e_start", run.start},
                                {"e_etime", run.end},
                                {"e_img", run.picture},
                                {"dateTicks", call.date.UtcTicks()}}));
  return list;
}

}  // namespace

std::string SettingOf(Database& database, std::string_view name) {
  const SqlRows found = database.Run("SELECT content FROM settings WHERE name = $1", {name});
  return found.empty() ? "" : found[0][0];
}

void ChangeSetting(Database& database, std::string_view name, std::string_view content) {
  database.Run(
      "INSERT INTO settings (name, content) VALUES ($1, $2) "
      "ON CONFLICT (name) DO UPDATE SET content = excluded.content",
      {name, content});
}

JsonValue StartCheck(const ServiceCall& call) {
  const JsonValue notice = NoticeNow(call);
  int type = GoOn;
  if (IsBlocked(call))
    type = Blocked;
  else if (IsOlder(call.Text("version"), SettingOf(call.database, "minimum_version")))
    type = Update;
  else if (!notice.IsNull())
    type = notice["quits"].ToBool() ? ReadAndQuit : Read;
  return JsonValue::List({JsonValue::Object({{"notice_type", type},
                                             {"urentNotice", TextOf(notice, call)},
                                             {"server_time", ServerTime(call.date)},
                                             {"eventlist", Events(call)}})});
}

JsonValue Notice(const ServiceCall& call) {
  const JsonValue notice = NoticeNow(call);
  return JsonValue::List({JsonValue::Object(
      {{"is_Notice", notice.IsNull() ? 0 : 1}, {"urentNotice", TextOf(notice, call)}})});
}

JsonValue EventList(const ServiceCall& call) {
  return JsonValue::List({JsonValue::Object({{"eventlist", Events(call)}})});
}

JsonValue Configuration(const ServiceCall& call) {
  const std::string configuration = SettingOf(call.database, "configuration");
  return configuration.empty() ? JsonValue::Object() : JsonValue::Parse(configuration);
}

JsonValue Ping(const ServiceCall&) { return JsonValue::Object(); }
